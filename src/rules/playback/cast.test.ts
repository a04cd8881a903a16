import type { CastSource } from '@/contract/ownershipConsent'
import { castPhaseOf } from './castPhase'
import type { CastSession } from './castReceiver'
import { castSubtitleLanguages, prepareCast } from './prepareCast'
import { firstVariant, probeSegments } from './probeSegments'
import { subtitleSync } from './subtitleSync'
import { trackCastSession } from './trackCastSession'

const GRANT = { episodeId: 'ep1', mediaVersionId: 'v1', title: 'Episode 1', durationSeconds: 90 }
const SOURCE: CastSource = {
  episodeId: 'ep1',
  url: 'https://media.example/master.m3u8',
  contentType: 'application/x-mpegURL',
  expiresAt: '',
  durationSeconds: 0,
  subtitles: [
    { language: 'en', url: '/en.vtt' },
    { language: 'ja', url: '/ja.vtt' },
  ],
}
const MASTER = '#EXTM3U\r\n#EXT-X-STREAM-INF:BANDWIDTH=1\r\n\r\n# low\r\nlow/index.m3u8\r\n'

test('prepares the episode with a track for each subtitle language and selects the current one', async () => {
  const castSource = jest.fn(async () => SOURCE)
  const services = {
    castSource,
    mediaUrl: (url: string) => new URL(url, 'https://api.example').href,
    probe: async () => '#EXTM3U\n#EXT-X-MAP:URI="init.mp4"',
  }
  const prepared = await prepareCast(GRANT, 'ja', 'me', services)
  expect(castSource).toHaveBeenCalledWith('ep1', ['ja'], 'me')
  expect(prepared.textTrackId).toBe(2)
  expect(prepared.mediaInfo).toMatchObject({
    contentId: 'vorda:episode:ep1:v1',
    streamDuration: 90,
    hlsSegmentFormat: 'fmp4',
    mediaTracks: [
      { id: 1, contentId: 'https://api.example/en.vtt', name: 'English' },
      { id: 2, language: 'ja', name: '日本語' },
    ],
  })
})

test('requests at most four subtitle languages, the current one first', () => {
  expect(castSubtitleLanguages('ko', ['en', 'ko', 'ja', 'es', 'pt'])).toEqual(['ko', 'en', 'ja', 'es'])
  expect(castSubtitleLanguages(null, [])).toEqual([])
})

test('reads the list of video segments from the first variant of the playlist', async () => {
  const variant = 'https://media.example/low/index.m3u8'
  expect(firstVariant(MASTER, SOURCE.url)).toBe(variant)
  expect(firstVariant('#EXTM3U\n#EXTINF:4\n1.ts', SOURCE.url)).toBeNull()
  const fetch = async (url: string) => ({ text: async () => (url === variant ? 'segments' : MASTER) })
  expect(await probeSegments(SOURCE.url, fetch)).toBe('segments')
})

test.each([
  ['playing', undefined, 'playing'],
  ['loading', undefined, 'buffering'],
  ['idle', 'finished', 'ended'],
  ['idle', 'error', 'failed'],
  ['idle', 'cancelled', null],
  ['constructor', undefined, null],
])(
  'the player state "%s" with the idle reason "%s" gives the phase "%s"',
  (playerState, idleReason, phase) => {
    const status = { mediaInfo: { contentId: 'a' }, playerState, idleReason }
    expect(castPhaseOf(status, 'a')).toBe(phase)
    expect(castPhaseOf(status, 'b')).toBeNull()
  },
)

const TRACKS = new Map([
  ['en', 1],
  ['ja', 2],
])

test.each([
  [
    'switches the subtitle track for a language that has one',
    { applied: 'en', seen: 'en' },
    'ja',
    { kind: 'tracks', ids: [2] },
  ],
  [
    'removes the track when subtitles are turned off',
    { applied: 'en', seen: 'en' },
    null,
    { kind: 'tracks', ids: [] },
  ],
  [
    'reloads the video for a language without a track',
    { applied: 'en', seen: 'en' },
    'ko',
    { kind: 'reload' },
  ],
  [
    'does nothing for the language that it already shows',
    { applied: 'en', seen: 'ja' },
    'en',
    { kind: 'none' },
  ],
  [
    'reloads the video for a new language when it is unknown which subtitles it shows',
    { seen: 'en' },
    'ja',
    { kind: 'reload' },
  ],
  [
    'does nothing while the choice stays the same, even if it is unknown which subtitles it shows',
    { seen: 'en' },
    'en',
    { kind: 'none' },
  ],
])('the receiver %s', (_, state, language, action) => {
  expect(subtitleSync(state, language, true, TRACKS).action).toEqual(action)
  expect(subtitleSync(state, language, false, TRACKS)).toEqual({ state, action: { kind: 'none' } })
})

describe('when the app checks for a connected TV', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())

  function setUp(current: Promise<Pick<CastSession, 'id'> | null>) {
    const events = new Map<string, (session: Pick<CastSession, 'id'>) => void>()
    const on = (name: string) => (listener: (session: Pick<CastSession, 'id'>) => void) => {
      events.set(name, listener)
      return { remove: () => void events.delete(name) }
    }
    const manager = {
      getCurrentCastSession: () => current,
      onSessionStarted: on('started'),
      onSessionResumed: on('resumed'),
      onSessionEnded: (listener: () => void) => on('ended')(listener),
    }
    const update = jest.fn()
    return { events, update, stop: trackCastSession(manager, update) }
  }

  test('assumes that no TV is connected when there is no response within 1.5 seconds', async () => {
    const { update } = setUp(new Promise(() => {}))
    await jest.advanceTimersByTimeAsync(1499)
    expect(update).not.toHaveBeenCalled()
    await jest.advanceTimersByTimeAsync(1)
    expect(update).toHaveBeenCalledWith({ session: null, known: true })
  })

  test('keeps a TV session that starts while the check is still running, even if the check finds none', async () => {
    let answer = (_session: null) => {}
    const { events, update, stop } = setUp(new Promise(resolve => (answer = resolve)))
    const session = { id: 's1' }
    events.get('started')?.(session)
    events.get('resumed')?.({ id: 's1' })
    answer(null)
    await jest.advanceTimersByTimeAsync(2000)
    expect(update).toHaveBeenCalledTimes(2)
    expect(update.mock.lastCall?.[0].session).toBe(session)
    stop()
    expect(events.size).toBe(0)
  })
})
