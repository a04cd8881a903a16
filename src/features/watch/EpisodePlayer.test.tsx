import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { StyleSheet } from 'react-native'
import { api } from '@/client/api'
import type { Viewer } from '@/contract/viewer'
import { appActivity } from '@/platform/appActivity/fake'
import { mmp, mmpPlayback } from '@/features/attribution/mmp'
import { WatchComments } from '@/features/playback/WatchComments'
import { LANDSCAPE, orientation } from '@/platform/orientation/fake'
import { screenReader } from '@/platform/screenReader'
import { fakeTv, tv } from '@/platform/tv/fake'
import { players, type AudioTrack } from '@/platform/video/fake'
import { verificationPlaybackIntents } from '@/rules/auth/verificationPlaybackIntents'
import type { EpisodePlayerProps } from './EpisodePlayer'
import {
  VIDEO_URL,
  createSession,
  createEpisodeVisit,
  grant,
  advanceTimers,
} from './fixtures/createEpisodeVisit'
import { readAutoplayNext, saveAutoplayNext } from './parts/autoplayNext'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@/client/api')
jest.mock('@/features/attribution/mmp', () => ({
  mmp: { canTrack: jest.fn(() => false) },
  mmpPlayback: jest.fn(),
}))
// The real `WatchComments` would send requests of its own.
jest.mock('@/features/playback/WatchComments', () => ({
  WatchComments: jest.fn(({ children }) => children),
}))
jest.mock('expo-router', () => ({
  router: { setParams: jest.fn(), dismissTo: jest.fn(), push: jest.fn(), canGoBack: () => false },
  useIsFocused: () => true,
}))

beforeEach(async () => {
  jest.useFakeTimers()
  jest.mocked(api).mockReset()
  players.length = 0
  // The phone keeps this setting, which a test may have switched off.
  await saveAutoplayNext(true)
})
afterEach(() => act(() => fakeTv.disconnect()))

test('continues an episode at its saved position, and counts down to the next one at its end', async () => {
  const { player, saved, load, at, finish, change } = await createEpisodeVisit()({
    nextPlayable: true,
    nextEpisode: { title: 'The storm', priceCoins: null },
  })
  expect(player.playing).toBe(false)
  await load()
  expect(player).toMatchObject({ playing: true, currentTime: 40 })

  player.timeUpdateEventInterval = 0.25
  await at(41)
  for (let quarter = 1; quarter <= 24; quarter++) {
    await advanceTimers(250)
    await at(41 + quarter / 4)
  }
  act(() => player.pause())
  expect(saved).toEqual(['~41', '~46', '47'])

  act(() => player.play())
  await advanceTimers(5000)
  await at(90)
  expect(screen.getByText('Next episode')).toBeTruthy()
  await finish()
  expect(saved.at(-1)).toBe('100')
  expect(screen.getByText('The storm')).toBeTruthy()
  await change({}, 'comments open')
  await advanceTimers(6000)
  await change({})
  await advanceTimers(1000)
  expect(screen.getByText('Next episode in 4')).toBeTruthy()
  for (let second = 4; second > 0; second--) await advanceTimers(1000)
  expect(router.setParams).toHaveBeenCalledWith({ id: 'e2' })
  screen.unmount()
  await createEpisodeVisit()()
  expect(screen.getByLabelText('Fullscreen')).toBeTruthy()
})

test('a paused episode reopens paused, and a finished one starts over', async () => {
  const open = createEpisodeVisit()
  const first = await open()
  await first.load()
  act(() => first.player.pause())
  first.unmount()
  const second = await open()
  await second.load()
  expect(second.player).toMatchObject({ playing: false, currentTime: 40 })

  act(() => second.player.play())
  await second.finish()
  second.unmount()
  // The watch screen sets `paused` when the viewer returns with "Back", but not when they open the episode
  // again.
  for (const paused of [true, false]) {
    const again = await open({ playback: grant({ progressSeconds: 100 }), paused })
    expect(again.saved).toEqual([])
    await again.load()
    expect(again.player).toMatchObject({ playing: !paused, currentTime: 0 })
    again.unmount()
  }
})

test('restarts the countdown to the next episode when the viewer returns to the app', async () => {
  const say = jest.spyOn(screenReader, 'announce')
  const next = { nextPlayable: true, nextEpisode: { title: 'The storm', priceCoins: null } }
  const { player, load, finish, change } = await createEpisodeVisit()(next)
  await load()
  await finish()
  // On a phone, a player at the end of its video has the status "idle".
  await act(async () => player.become('idle'))
  await advanceTimers(2000)
  // The countdown is announced once, not every second.
  expect(say.mock.calls).toEqual([['Next episode in 5']])
  // An open update dialog sets `authorized` to false.
  await change({ authorized: false })
  await change({})
  expect(player.playing).toBe(false)
  await change({ authorized: false })
  await change({ playback: grant({ progressSeconds: 100 }) })
  expect(screen.getByText('Next episode in 5')).toBeTruthy()
  expect(player).toMatchObject({ playing: false, currentTime: 100 })
  await act(async () => fireEvent.press(screen.getByText('Watch again')))
  expect(player).toMatchObject({ playing: true, currentTime: 0 })
})

test('the settings change the playback speed, and switch off the countdown to the next episode', async () => {
  const next = { nextPlayable: true, nextEpisode: { title: 'The storm', priceCoins: null } }
  const { player, load, finish } = await createEpisodeVisit()(next)
  await load()
  fireEvent.press(screen.getByRole('button', { name: /^Playback settings/ }))
  await advanceTimers(500)
  fireEvent.press(screen.getByRole('button', { name: /^Playback speed/ }))
  fireEvent.press(screen.getByRole('radio', { name: '1.5×' }))
  expect(player.playbackRate).toBe(1.5)
  act(() => player.emit('playbackRateChange', { playbackRate: 1.5 }))
  expect(screen.getByRole('button', { name: /^Playback speed/ })).toHaveTextContent(/1.5×/)
  fireEvent.press(screen.getByRole('switch', { name: /next/i }))
  fireEvent.press(screen.getByRole('button', { name: /^Close/ }))
  await advanceTimers(500)
  await finish()
  await advanceTimers(1000)
  expect(screen.getByTestId('next-episode')).toHaveTextContent('Watch next episode')
  // The phone keeps this choice for other episodes.
  expect(await readAutoplayNext()).toBe(false)
})

test('the settings change the audio track and the size of the subtitles', async () => {
  const file = 'WEBVTT\n\n00:00.000 --> 59:00.000\nHold the line!'
  const download = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response(file, { headers: { 'content-type': 'text/vtt' } }))
  const subtitles = [{ language: 'en', url: '/api/episodes/e%2F1/subtitles/en' }]
  const { player, load } = await createEpisodeVisit()({ playback: grant({ subtitles }) })
  await load()
  download.mockRestore()
  const [english, spanish] = ['en', 'es'].map(language => ({ id: language, language, label: language }))
  const availableAudioTracks = [english, spanish] as AudioTrack[]
  act(() => player.emit('availableAudioTracksChange', { availableAudioTracks }))
  fireEvent.press(screen.getByRole('button', { name: /^Playback settings/ }))
  await advanceTimers(500)
  async function choose(setting: RegExp, name: string) {
    fireEvent.press(screen.getByRole('button', { name: setting }))
    await act(async () => fireEvent.press(screen.getByRole('radio', { name })))
  }
  await choose(/^Audio/, 'es')
  expect(player.audioTrack).toBe(spanish)

  const fontSize = () => StyleSheet.flatten(screen.getByText('Hold the line!').props.style).fontSize
  const mediumSize = fontSize()
  await choose(/^Subtitle size/, 'Large')
  expect(fontSize()).toBeGreaterThan(mediumSize)
  await choose(/^Subtitle size/, 'Medium')
  expect(fontSize()).toBe(mediumSize)
})

test('shows the controls again at the end of the last episode, and replays it with the play button', async () => {
  const { player, load, finish } = await createEpisodeVisit()({ playback: grant({ nextEpisodeId: null }) })
  await load()
  await advanceTimers(3000)
  expect(screen.queryByRole('button', { name: 'Pause' })).toBeNull()
  await finish()
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Play' })))
  expect(player).toMatchObject({ playing: true, currentTime: 0 })
})

test.each([
  ['stays finished when it is paused after 2 seconds', 2, false, []],
  ['saves its new position when it is paused after 3 seconds', 3, false, ['3']],
  ['saves its new position after a skip, even when it is paused after 2 seconds', 2, true, ['2']],
])('a finished episode that is opened again %s', async (_, second, moves, expected) => {
  const { player, saved, load } = await createEpisodeVisit()({ playback: grant({ progressSeconds: 100 }) })
  await load()
  if (moves) fireEvent.press(screen.getByLabelText('Back 10 seconds'))
  player.currentTime = second
  act(() => player.pause())
  expect(saved).toEqual(expected)
})

test('a paused episode stays paused after a skip, and shows and saves its new position', async () => {
  const { player, saved, load } = await createEpisodeVisit()()
  await load()
  act(() => player.pause())
  await act(async () => fireEvent.press(screen.getByLabelText('Forward 10 seconds')))
  expect(player).toMatchObject({ playing: false, currentTime: 50 })
  expect(screen.getByTestId('player-clock')).toHaveTextContent(/^0:50/)
  expect(saved.at(-1)).toBe('50')
})

test('continues at the same position after the app was in the background, even with a new source', async () => {
  const { player, saved, suspendRef, change, load, unmount } = await createEpisodeVisit()()
  await load()
  player.currentTime = 55.5
  await act(async () => {
    // The phone stops the player before it reports that the app is in the background.
    player.stop()
    appActivity.change(false)
    await suspendRef.current()
  })
  await change({ authorized: false })
  expect(player.playing).toBe(false)
  expect(saved).toContain('55.5')

  appActivity.change(true)
  expect(screen.queryByRole('button', { name: 'Play' })).toBeNull()
  expect(screen.getByRole('progressbar', { name: 'Loading' })).toBeOnTheScreen()
  const again = createSession()
  const source = { kind: 'MUX', url: `${VIDEO_URL}b`, expiresAt: null } as const
  await change({ playback: grant({ source, progressSeconds: 55 }), progressSync: again.session })
  expect(player.source).toMatchObject({ uri: source.url })
  player.currentTime = 0
  await load()
  expect(player).toMatchObject({ playing: true, currentTime: 55.5 })

  player.currentTime = 60
  unmount()
  again.saved.length = 0
  await suspendRef.current()
  expect(again.saved).toEqual(['60'])
})

test.each([
  ['an episode continues where another device stopped', 80, 'plays', { playing: true, currentTime: 80 }],
  [
    'an episode that was finished on another device stays at its end',
    100,
    'plays',
    { playing: false, currentTime: 100 },
  ],
  [
    'a paused episode that was finished on another device goes back to its start',
    100,
    'is paused',
    { playing: false, currentTime: 0 },
  ],
] as const)('when the viewer returns to the app, %s', async (_, progressSeconds, state, expected) => {
  const { player, load, at, change } = await createEpisodeVisit()()
  await load()
  await at(55)
  if (state === 'is paused') act(() => player.pause())
  await change({ authorized: false })
  const { saved, session } = createSession()
  await change({ playback: grant({ progressSeconds }), progressSync: { ...session, isOutdated: true } })
  expect(player).toMatchObject(expected)
  expect(saved).toEqual([])
})

/** What the service returns for playing the episode on a TV. */
const CAST_SOURCE = {
  episodeId: 'e/1',
  url: VIDEO_URL,
  contentType: 'application/x-mpegURL',
  expiresAt: '',
  durationSeconds: 100,
  subtitles: [],
}

async function connectTv() {
  jest.mocked(api).mockResolvedValue(CAST_SOURCE)
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('No playlist'))
  await act(async () => fakeTv.connect())
  await advanceTimers(1000)
  return (await fakeTv.sessions.getCurrentCastSession())!.client
}

test("when playback returns from a TV, the phone's player is paused at the TV's position", async () => {
  let answer = () => {}
  const late = new Promise<null>(resolve => (answer = () => resolve(null)))
  jest.spyOn(tv!.sessions, 'getCurrentCastSession').mockReturnValueOnce(late)
  const { player, saved, load, at } = await createEpisodeVisit()()
  await load()
  expect(player.playing).toBe(false)
  await act(async () => answer())
  expect(player).toMatchObject({ playing: true, currentTime: 40 })

  const receiver = await connectTv()
  expect(player.playing).toBe(false)
  // Headphone buttons could start the phone's player while the TV plays.
  act(() => player.play())
  expect(player.playing).toBe(false)
  await advanceTimers(50_000)
  await at(40)
  expect(screen.getByText('Next episode')).toBeTruthy()
  // A comment on the current scene refers to the TV's position, not the phone's.
  const { currentScene } = jest.mocked(WatchComments).mock.lastCall![0]
  expect(currentScene?.()).toEqual({ mediaVersionId: 'v1', offsetSeconds: 89 })
  fireEvent.press(screen.getByRole('button', { name: 'Pause' }))
  await advanceTimers(20_000)
  expect(saved.at(-1)).toBe('~90')
  fireEvent.press(screen.getByRole('button', { name: 'Play' }))
  await advanceTimers(11_000)
  expect(saved.at(-1)).toBe('100')
  // At the end, the end card replaces the TV controls.
  expect(screen.queryByTestId('cast-stage')).toBeNull()

  // The viewer starts the episode again with the TV's remote control.
  await act(async () => {
    await receiver.seek({ position: 65 })
    await receiver.play()
  })
  await advanceTimers(5000)
  expect(saved.at(-1)).toBe('~68')
  await act(async () => fireEvent.press(screen.getByText('Watch on this phone')))
  expect(player).toMatchObject({ playing: false, currentTime: 68 })
  act(() => player.play())
  await at(72)
  expect(saved.at(-1)).toBe('~72')
})

test('keeps the TV controls when the viewer writes a comment and the video has little room', async () => {
  const { load, change } = await createEpisodeVisit()()
  await load()
  await connectTv()
  await change({}, 'comments open')
  const { layoutStore } = jest.mocked(WatchComments).mock.lastCall![0]
  act(() => {
    layoutStore.measure('page', 640)
    layoutStore.measure('first', 640)
    layoutStore.write('comment')
  })
  expect(screen.getByTestId('cast-stage')).toBeOnTheScreen()
})

test('shows the button for TVs while a TV is near', async () => {
  let tellNear = (_near: boolean) => {}
  const watchTvs = jest.spyOn(tv!, 'watchTvs').mockImplementation(listener => {
    tellNear = listener
    return () => {}
  })
  const { load } = await createEpisodeVisit()()
  await load()
  watchTvs.mockRestore()
  expect(screen.queryByLabelText('Watch on TV')).toBeNull()
  act(() => tellNear(true))
  expect(screen.getByLabelText('Watch on TV')).toBeOnTheScreen()
})

test('a TV plays a rented episode from the position that the phone has reached', async () => {
  const access = { state: 'ENTITLED', reason: null, purchaseAllowed: false } as const
  const { load, at } = await createEpisodeVisit()({ playback: grant({ access }) })
  await load()
  await at(70)
  const receiver = await connectTv()
  expect(await receiver.getMediaStatus()).toMatchObject({ streamPosition: 70 })
})

test("the buttons for a TV's playback skip 10 seconds back and forward", async () => {
  const { load } = await createEpisodeVisit()()
  await load()
  const receiver = await connectTv()
  const skip = async (name: string) => {
    await act(async () => fireEvent.press(screen.getByRole('button', { name })))
    return (await receiver.getMediaStatus())?.streamPosition
  }
  const position = (await receiver.getMediaStatus())?.streamPosition ?? NaN
  expect(await skip('Back 10 seconds')).toBe(position - 10)
  expect(await skip('Forward 10 seconds')).toBe(position)
})

test('does not restart an episode that a TV has finished while the phone was locked', async () => {
  const { saved, load, change } = await createEpisodeVisit()()
  await load()
  const receiver = await connectTv()
  await advanceTimers(60_000)
  await change({ authorized: false })
  await change({ playback: grant({ progressSeconds: 100 }) })
  await advanceTimers(5000)
  expect(await receiver.getMediaStatus()).toMatchObject({ playerState: 'idle' })
  expect(saved.at(-1)).toBe('100')
})

test('keeps the same player in fullscreen, and opens the next episode in fullscreen too', async () => {
  const { player, load } = await createEpisodeVisit()({ nextPlayable: true })
  await load()
  player.currentTime = 90
  fireEvent.press(screen.getByLabelText('Fullscreen'))
  expect(screen.getAllByTestId('player-stage')).toHaveLength(1)
  expect(player).toMatchObject({ playing: true, currentTime: 90, released: false })
  await advanceTimers(0)
  expect(orientation.lock).toBe(LANDSCAPE)

  await act(async () => player.emit('timeUpdate', { currentTime: 90 }))
  fireEvent.press(screen.getByText('Next episode'))
  screen.unmount()
  await createEpisodeVisit()()
  expect(screen.getByLabelText('Exit fullscreen')).toBeTruthy()
})

test('at the end of an episode in fullscreen, a button returns to its page', async () => {
  const { load, finish } = await createEpisodeVisit()({ nextPlayable: true })
  await load()
  fireEvent.press(screen.getByLabelText('Fullscreen'))
  await finish()
  fireEvent.press(screen.getByLabelText('Exit fullscreen'))
  expect(screen.getByLabelText('Minimize to mini player')).toBeOnTheScreen()
})

test("passes the episode's position to the mini player, and whether the episode plays or is paused", async () => {
  const handleRef: NonNullable<EpisodePlayerProps['handleRef']> = { current: null }
  const { player, load, finish, unmount } = await createEpisodeVisit()({ handleRef })
  expect(handleRef.current?.snapshot()).toEqual({ seconds: 40, playing: true })
  await load()
  player.currentTime = 50
  expect(handleRef.current?.snapshot()).toEqual({ seconds: 50, playing: true })
  act(() => player.pause())
  expect(handleRef.current?.snapshot()).toEqual({ seconds: 50, playing: false })
  act(() => player.play())
  await finish()
  expect(handleRef.current?.snapshot()).toEqual({ seconds: 100, playing: false })
  unmount()
  expect(handleRef.current).toBeNull()
})

test('an episode that is buffering when the mini player takes it over plays on there', async () => {
  const handleRef: NonNullable<EpisodePlayerProps['handleRef']> = { current: null }
  const { player, load } = await createEpisodeVisit()({ handleRef })
  await load()
  act(() => player.stop())
  act(() => handleRef.current?.handOver())
  act(() => player.play())
  expect(player.playing).toBe(true)
})

test('shows a notice when the position cannot be saved, and keeps playing', async () => {
  const { session } = createSession()
  const retry = jest.fn(async () => {})
  const capture = () => Promise.reject(new Error('PROGRESS_SAVE_FAILED'))
  const { player, load, at } = await createEpisodeVisit()({ progressSync: { ...session, capture, retry } })
  await load()
  await at(45)
  expect(screen.getByText("We couldn't save your latest position.")).toBeTruthy()
  expect(player.playing).toBe(true)
  await act(async () => fireEvent.press(screen.getByText('Try again')))
  expect(retry).toHaveBeenCalled()
  expect(screen.queryByText("We couldn't save your latest position.")).toBeNull()
})

test('plays an episode after the viewer has verified their age, even if they had paused it before', async () => {
  const viewer = { id: 'ada' } as Viewer
  const open = createEpisodeVisit({ viewer })
  const playback = grant({ episodeId: 'e1' })
  const first = await open({ playback })
  await first.load()
  act(() => first.player.pause())
  first.unmount()

  const wish = { viewerId: viewer.id, locale: 'en', next: '/watch/e1' }
  verificationPlaybackIntents.mark({ ...wish, requestToken: {} })
  const second = await open({ playback })
  await second.load()
  expect(second.player.playing).toBe(true)
})

test('reports playback to the measurement service only while tracking is allowed', async () => {
  const observer = { update: jest.fn(), reset: jest.fn() }
  jest.mocked(mmpPlayback).mockReturnValue(observer)
  jest.mocked(mmp.canTrack).mockReturnValue(true)
  const { player, load, at, finish } = await createEpisodeVisit()({ workId: 'w1' })
  await load()
  expect(player.timeUpdateEventInterval).toBe(0.25)
  await at(41)
  expect(observer.update).toHaveBeenLastCalledWith(
    expect.objectContaining({ positionSeconds: 41, playing: true, focused: true, buffering: false }),
  )
  fireEvent.press(screen.getByLabelText('Forward 10 seconds'))
  expect(observer.update).toHaveBeenCalledWith(
    expect.objectContaining({ positionSeconds: 51, seeking: true }),
  )
  await finish()
  expect(observer.update).toHaveBeenCalledWith(expect.objectContaining({ ended: true, buffering: false }))

  jest.mocked(mmp.canTrack).mockReturnValue(false)
  await at(52)
  expect(player.timeUpdateEventInterval).toBe(5)
  expect(observer.reset).toHaveBeenCalled()
})
