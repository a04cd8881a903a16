import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { router, usePathname } from 'expo-router'
import { State, type PanGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import { makeMutable } from 'react-native-reanimated'
import { api } from '@/client/api'
import { requestPlayback } from '@/client/requestPlayback'
import type { VordaChanges } from '@/client/context/createVordaStore'
import { loadClient } from '@/client/load/loadClient'
import { progressRuntime } from '@/client/useVorda'
import type { Viewer } from '@/contract/viewer'
import type { Playback } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { createSession } from '@/features/watch/fixtures/createEpisodeVisit'
import { disconnectHeadphones } from '@/platform/headphones/fake'
import { players } from '@/platform/video/fake'
import { audioFocus } from '@/rules/playback/audioFocus'
import { miniPlayer } from '@/rules/playback/miniPlayer'
import { episodeHandoff } from './episodeHandoff'
import { MiniPlayer } from './MiniPlayer'
import { miniPlayerArrives } from './miniPlayerArrival'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@/client/api')
jest.mock('@/client/requestPlayback', () => ({ requestPlayback: jest.fn() }))
jest.mock('expo-router', () => ({ router: { push: jest.fn() }, usePathname: jest.fn() }))

const GRANT: Playback = {
  episodeId: 'e1',
  workSlug: 'ferry',
  title: 'Engine Room',
  source: { kind: 'MUX', url: 'https://media.vorda.test/1.m3u8', expiresAt: null },
  mediaVersionId: 'v1',
  youtubeUrl: null,
  access: { state: 'FREE', reason: null, purchaseAllowed: false },
  durationSeconds: 100,
  progressSeconds: 5,
  nextEpisodeId: null,
}
const PAST = '2020-01-01T00:00:00Z'
const TARGET = {
  episodeId: 'e1',
  mediaVersionId: 'v1',
  viewerId: null,
  workSlug: 'ferry',
  title: 'Engine Room',
  workTitle: 'The Last Ferry Waits',
  artwork: null,
  seconds: 40,
  playing: true,
}

async function browse(path: string, mina: Viewer | null = null) {
  jest.mocked(usePathname).mockReturnValue(path)
  const page = (state: VordaChanges = { viewer: mina }) => (
    <VordaTestProvider {...state}>
      <MiniPlayer />
    </VordaTestProvider>
  )
  const view = render(page())
  await act(async () => miniPlayer.open({ ...TARGET, viewerId: mina?.id ?? null }))
  return {
    async go(next: string) {
      jest.mocked(usePathname).mockReturnValue(next)
      await act(async () => view.rerender(page()))
    },
    speak: (locale: UiLocale) => act(async () => view.rerender(page({ locale }))),
    signIn: (viewer: Viewer) => act(async () => view.rerender(page({ viewer }))),
  }
}

async function load() {
  const player = players.at(-1)
  if (!player) throw new Error('Nothing plays.')
  await act(async () => player.become('readyToPlay'))
  return player
}

afterEach(() => loadClient.clear())
beforeEach(() => {
  jest.mocked(router.push).mockClear()
  miniPlayer.close()
  // Discards the episode that the previous test handed over.
  episodeHandoff.findOrDiscard('', null, 'en')
  jest.mocked(requestPlayback).mockResolvedValue(GRANT)
  jest.mocked(api).mockResolvedValue({ work: { title: TARGET.workTitle } })
})

test('the mini player continues an episode, and pressing it opens the watch page at the current position', async () => {
  await browse('/')
  const player = await load()
  expect(player).toMatchObject({ currentTime: 40, playing: true })
  fireEvent.press(screen.getByLabelText('Pause'))
  expect(player.playing).toBe(false)
  player.currentTime = 52
  const bar = screen.getByLabelText('Engine Room, The Last Ferry Waits')
  fireEvent.press(bar)
  fireEvent.press(bar)
  expect(router.push).toHaveBeenCalledTimes(1)
  expect(router.push).toHaveBeenCalledWith('/watch/e1')
  expect(miniPlayer.takeResume('e1', 'v1', null)).toBe(52)
})

test('the mini player saves the position during playback, and when the viewer closes it', async () => {
  const { saved, session } = createSession()
  const open = jest.spyOn(progressRuntime, 'open').mockReturnValue(session)
  await browse('/', { id: 'mina' } as Viewer)
  const player = await load()
  open.mockRestore()
  player.currentTime = 52
  act(() => player.emit('timeUpdate', { currentTime: 52 }))
  expect(saved).toEqual(['~52'])
  player.currentTime = 53
  fireEvent.press(screen.getByLabelText('Close the mini player'))
  expect(player.playing).toBe(false)
  expect(saved.at(-1)).toBe('53')
  await waitFor(() => expect(miniPlayer.get()).toBeNull())
})

test.each([
  ['down closes it', 60, 0],
  ['up opens the watch page', -60, 1],
])('a swipe on the mini player %s', async (_, translationY, openedPages) => {
  await browse('/')
  await load()
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId('mini-player-drag'), [
      { state: State.BEGAN },
      { state: State.ACTIVE, translationY },
      { state: State.END, translationY, velocityY: 0 },
    ]),
  )
  await waitFor(() => expect(miniPlayer.get()).toBeNull())
  expect(router.push).toHaveBeenCalledTimes(openedPages)
})

test('the mini player closes when another viewer signs in', async () => {
  const { signIn } = await browse('/')
  await load()
  await signIn({ id: 'noa' } as Viewer)
  expect(miniPlayer.get()).toBeNull()
})

test('the mini player pauses when a short starts, and continues when the viewer leaves the shorts', async () => {
  miniPlayerArrives({ overTabs: false, progress: makeMutable(1), showFrom: 0 })
  const { go } = await browse('/watch/e1')
  const player = await load()
  await go('/clips')
  const pauseShort = jest.fn()
  audioFocus.begin(pauseShort)
  fireEvent.press(await screen.findByLabelText('Play'))
  expect(player.playing).toBe(true)
  expect(pauseShort).toHaveBeenCalledTimes(1)

  act(() => void audioFocus.begin(pauseShort))
  expect(player.playing).toBe(false)
  await go('/')
  expect(player.playing).toBe(true)
})

test('an episode that waits for data while it is minimized does not interrupt a short later', async () => {
  const { go } = await browse('/')
  const player = await load()
  fireEvent.press(screen.getByLabelText('Engine Room, The Last Ferry Waits'))
  player.stop()
  act(() => miniPlayerArrives({ overTabs: false, progress: makeMutable(1), showFrom: 0 }))
  await go('/watch/e1')
  await act(async () => miniPlayer.open(TARGET))
  await go('/clips')
  act(() => void audioFocus.begin(() => {}))
  // A player that is still `running` would play as soon as its data arrive.
  expect(player.running).toBe(false)
})

test.each([
  ['plays if the app had paused it', () => audioFocus.begin(() => {}), true],
  [
    'plays if it was restarted with earphones and then paused by the app',
    () => {
      fireEvent.press(screen.getByLabelText('Pause'))
      players.at(-1)?.play()
      audioFocus.begin(() => {})
    },
    true,
  ],
  ['stays paused if the viewer had paused it', () => fireEvent.press(screen.getByLabelText('Pause')), false],
])('an episode that is opened from the mini player %s', async (_, pause, plays) => {
  await browse('/')
  const player = await load()
  act(() => void pause())
  expect(player.playing).toBe(false)
  fireEvent.press(screen.getByLabelText('Engine Room, The Last Ferry Waits'))
  expect(episodeHandoff.findOrDiscard('e1', null, 'en')?.managed.player.playing).toBe(plays)
})

test('the mini player stays paused if the headphones are unplugged while the episode reloads', async () => {
  const { speak } = await browse('/')
  await load()
  await speak('ko')
  act(disconnectHeadphones)
  const player = await load()
  expect(player.playing).toBe(false)
  fireEvent.press(await screen.findByLabelText('재생'))
  expect(player.playing).toBe(true)
})

test('the video pauses when the watch page cannot continue it because its media URL has expired', async () => {
  const source = { kind: 'MUX' as const, url: 'https://media.vorda.test/1.m3u8', expiresAt: PAST }
  jest.mocked(requestPlayback).mockResolvedValue({ ...GRANT, source })
  await browse('/')
  const player = await load()
  fireEvent.press(screen.getByLabelText('Engine Room, The Last Ferry Waits'))
  expect(player.playing).toBe(true)
  expect(episodeHandoff.findOrDiscard('e1', null, 'en')).toBeNull()
  await act(async () => {})
  expect(player.playing).toBe(false)
})

test('after an error, a retry requests the episode from the service again and continues where it stopped', async () => {
  await browse('/')
  const player = await load()
  player.currentTime = 70
  await act(async () => player.become('error', 'decoder'))
  jest.mocked(requestPlayback).mockClear()
  expect(screen.getByText("Couldn't load the video")).toBeTruthy()
  await act(async () => fireEvent.press(screen.getByLabelText('Try again')))
  expect(requestPlayback).toHaveBeenCalled()
  await load()
  expect(player).toMatchObject({ currentTime: 70, playing: true })
  expect(screen.getByText('The Last Ferry Waits')).toBeTruthy()
  expect(screen.getByLabelText('Pause')).toBeTruthy()
})

test('after its media URL has expired, an episode continues at the position reached on another device', async () => {
  const source = { kind: 'MUX' as const, url: 'https://media.vorda.test/1.m3u8', expiresAt: PAST }
  jest.mocked(requestPlayback).mockResolvedValueOnce({ ...GRANT, source, progressRevision: 1 })
  progressRuntime.setAccount('mina')
  await browse('/', { id: 'mina' } as Viewer)
  const player = await load()
  fireEvent.press(screen.getByLabelText('Pause'))
  jest.mocked(requestPlayback).mockResolvedValueOnce({ ...GRANT, progressSeconds: 80, progressRevision: 3 })
  await act(async () => fireEvent.press(screen.getByLabelText('Play')))
  await load()
  expect(player).toMatchObject({ currentTime: 80, playing: true })
})

test('the mini player translates its titles when the language changes', async () => {
  const { speak } = await browse('/')
  await load()
  jest.mocked(requestPlayback).mockResolvedValue({ ...GRANT, title: '기관실' })
  jest.mocked(api).mockResolvedValue({ work: { title: '막배는 기다린다' } })
  await speak('ko')
  await load()
  expect(await screen.findByLabelText('기관실, 막배는 기다린다')).toBeOnTheScreen()
})

test('an episode that has ended does not restart when the language changes', async () => {
  const { speak } = await browse('/')
  const player = await load()
  await act(async () => {
    player.emit('playToEnd')
    player.stop()
  })
  await speak('ko')
  await load()
  // A player that is still `running` would play the new source at once.
  expect(player.running).toBe(false)
  await screen.findByLabelText('재생')
})

test('the mini player asks the viewer to open the watch page when an episode can only play there', async () => {
  jest.mocked(requestPlayback).mockResolvedValue({ ...GRANT, source: null })
  await browse('/')
  expect(screen.getByText('Open the player to keep watching')).toBeTruthy()
  expect(screen.queryByLabelText('Try again')).toBeNull()
})

test.each([
  ['when the viewer opens another video', ['/', '/search'], '/clips'],
  [
    'when a link opens another episode before the watch page has folded into the bar',
    ['/watch/e1'],
    '/watch/e2',
  ],
  ['when another episode is opened from the shorts', ['/watch/e1', '/clips'], '/watch/e2'],
])('the mini player closes %s', async (_, [first = '/', ...then], other) => {
  const { go } = await browse(first)
  for (const next of then) await go(next)
  expect(miniPlayer.get()).not.toBeNull()
  await go(other)
  expect(miniPlayer.get()).toBeNull()
})
