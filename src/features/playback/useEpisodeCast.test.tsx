import { act, renderHook } from '@testing-library/react-native'
import type { Playback } from '@/contract/works'
import { recordView } from '@/features/watch/recordView'
import { tv, type TvSession } from '@/platform/tv'
import type { CastMediaInfo, CastMediaStatus } from '@/rules/playback/castReceiver'
import { prepareEpisodeCast } from './parts/cast/prepareEpisodeCast'
import { useEpisodeCast, type EpisodeCastOptions } from './useEpisodeCast'

jest.mock('@/features/watch/recordView', () => ({ recordView: jest.fn() }))
jest.mock('./parts/cast/prepareEpisodeCast', () => ({ prepareEpisodeCast: jest.fn() }))

const PLAYBACK = { episodeId: 'e1', mediaVersionId: 'v1' } as Playback
const OURS: CastMediaStatus = {
  mediaInfo: { contentId: 'vorda:episode:e1:v1' },
  playerState: 'playing',
  streamPosition: 42,
}

async function open(status: CastMediaStatus | null) {
  const reports = new Set<(seconds: number) => void>()
  const client = {
    loadMedia: jest.fn(async () => {}),
    setActiveTrackIds: jest.fn(async () => {}),
    getMediaStatus: async () => status,
    onMediaStatusUpdated: () => ({ remove() {} }),
    onMediaProgressUpdated(listener: (seconds: number) => void) {
      reports.add(listener)
      return { remove() {} }
    },
    play: async () => {},
    pause: async () => {},
    seek: async () => {},
  }
  const session: TvSession = { id: 's1', client, deviceName: async () => 'Living room' }
  jest.spyOn(tv!.sessions, 'getCurrentCastSession').mockResolvedValue(session)
  const onProgress = jest.fn()
  const options: EpisodeCastOptions = {
    playback: PLAYBACK,
    viewerId: 'me',
    castable: true,
    ready: false,
    subtitleLanguage: null,
    start: () => 7,
    onProgress,
    onEnded: () => {},
  }
  const view = renderHook(
    (changes: Partial<EpisodeCastOptions>) => useEpisodeCast({ ...options, ...changes }),
    {
      initialProps: {},
    },
  )
  expect(view.result.current.holdLocal).toBe(true)
  await act(async () => {})
  return {
    client,
    onProgress,
    report: (seconds: number) => reports.forEach(tell => tell(seconds)),
    now: () => view.result.current,
    change: (next: Partial<EpisodeCastOptions>) => act(async () => view.rerender(next)),
  }
}

test('when the phone connects to a TV that already plays the episode, the TV does not load the episode again', async () => {
  const { client, onProgress, report, now, change } = await open(OURS)
  expect(now()).toMatchObject({ casting: true, phase: 'loading' })
  await change({ ready: true, subtitleLanguage: 'ja' })
  expect(now()).toMatchObject({ phase: 'playing', deviceName: 'Living room' })
  expect(onProgress).toHaveBeenCalledWith(42, true)
  // The view is recorded only once, not with each report.
  report(47)
  expect(jest.mocked(recordView).mock.calls).toEqual([['EPISODE', 'e1', 'me']])
  expect(client.loadMedia).not.toHaveBeenCalled()
})

const MEDIA: CastMediaInfo = {
  contentId: 'vorda:episode:e1:v1',
  contentUrl: 'https://media.vorda.test/1.m3u8',
  contentType: 'application/x-mpegURL',
  streamType: 'buffered',
  metadata: { type: 'tvShow', title: 'Engine Room' },
}
const prepared = (japanese: number) => ({
  mediaInfo: MEDIA,
  textTrackId: null,
  trackIds: new Map([['ja', japanese]]),
})

test('subtitles that the TV has already loaded are switched on without loading the episode again', async () => {
  jest.mocked(prepareEpisodeCast).mockResolvedValue(prepared(2))
  const { client, now, change } = await open(null)
  await change({ ready: true })
  expect(client.loadMedia).toHaveBeenCalledWith({ mediaInfo: MEDIA, startTime: 7, autoplay: true })
  expect(now().phase).toBe('buffering')
  await change({ ready: true, subtitleLanguage: 'ja' })
  expect(client.setActiveTrackIds).toHaveBeenLastCalledWith([2])
  expect(client.loadMedia).toHaveBeenCalledTimes(1)
})
