import type { ReactNode } from 'react'
import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { network } from '@/platform/network/fake'
import { players, type FakeVideoPlayer } from '@/platform/video/fake'
import { VIDEO_URL, createEpisodeVisit, grant, settle } from '../../fixtures/createEpisodeVisit'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@/client/api')
// The real `WatchComments` would send requests of its own.
jest.mock('@/features/playback/WatchComments', () => ({
  WatchComments: ({ children }: { children: ReactNode }) => children,
}))
jest.mock('expo-router', () => ({
  router: { dismissTo: jest.fn(), canGoBack: () => false },
  useIsFocused: () => true,
}))

beforeEach(() => {
  jest.useFakeTimers()
  jest.mocked(api).mockReset()
  players.length = 0
})

const fail = (player: FakeVideoPlayer, message: string) =>
  act(async () => {
    player.status = 'error'
    player.stop()
    player.become('error', message)
  })

test.each([
  ['another address', `${VIDEO_URL}b`],
  ['the same address', VIDEO_URL],
])(
  'replaces an expired source automatically and continues at the same position, even if the new source has %s',
  async (_, url) => {
    const { player, saved, load, unmount } = await createEpisodeVisit()()
    await load()
    player.currentTime = 62
    jest
      .mocked(api)
      .mockResolvedValueOnce(grant({ source: { kind: 'MUX', url, expiresAt: null }, progressSeconds: 5 }))
    await fail(player, 'Response code: 403')
    await settle()
    expect(api).toHaveBeenCalledWith('/api/episodes/e%2F1/playback?locale=en', expect.anything())
    expect(screen.queryByTestId('playback-failure')).toBeNull()
    expect(player.status).toBe('loading')
    player.currentTime = 0
    await load()
    expect(player).toMatchObject({ playing: true, currentTime: 62, source: { uri: url } })

    await fail(player, 'Response code: 403')
    expect(screen.getByText('The video link has expired.')).toBeTruthy()

    jest
      .mocked(api)
      .mockResolvedValueOnce(grant({ source: { kind: 'MUX', url: `${VIDEO_URL}c`, expiresAt: null } }))
    await act(async () => fireEvent.press(screen.getByText('Try again')))
    player.currentTime = 0
    unmount()
    expect(saved.at(-1)).toBe('62')
  },
)

test('reloads a video that failed while the app was in the background', async () => {
  const { player, load, change } = await createEpisodeVisit()()
  await load()
  await change({ authorized: false })
  await fail(player, 'Source error')
  await change({ playback: grant({ progressSeconds: 50 }) })
  expect(player.status).toBe('loading')
  await load()
  expect(player.playing).toBe(true)
})

test('restarts a finished episode at its beginning after its source was renewed', async () => {
  const { player, load } = await createEpisodeVisit()({ playback: grant({ progressSeconds: 100 }) })
  jest.mocked(api).mockResolvedValueOnce(grant())
  await fail(player, 'Response code: 403')
  const places: number[] = []
  player.addListener('statusChange', () => places.push(player.currentTime))
  await load()
  expect(places).toEqual([0])
  expect(player).toMatchObject({ playing: true, currentTime: 0 })
})

test('shows that the viewer is offline, and continues when the network is back', async () => {
  const { player, load } = await createEpisodeVisit()()
  await load()
  network.change({ connected: false, reachable: false })
  await fail(player, 'Source error')
  jest.mocked(api).mockRejectedValueOnce(new Error('Network request failed'))
  await act(async () => fireEvent.press(screen.getByText('Try again')))
  expect(screen.getByText('You are offline.')).toBeTruthy()

  jest.mocked(api).mockReset().mockResolvedValue(grant())
  await act(async () => network.change({ connected: true, reachable: true }))
  await settle()
  await load()
  expect(player.playing).toBe(true)
  await act(async () => network.change({ connected: true, reachable: true }))
  expect(api).toHaveBeenCalledTimes(1)
})

test('on retry, an episode whose video was replaced plays the new one, and a deleted episode shows a link to its series', async () => {
  const { player, load, onRenew, change } = await createEpisodeVisit()()
  await load()
  await fail(player, 'Source error')
  jest.mocked(api).mockResolvedValueOnce(grant({ mediaVersionId: 'v2' }))
  await act(async () => fireEvent.press(screen.getByText('Try again')))
  expect(onRenew).toHaveBeenCalledTimes(1)

  await change({ playback: grant() })
  await fail(player, 'Source error')
  jest.mocked(api).mockRejectedValueOnce(Object.assign(new Error('Not found'), { code: 'EPISODE_NOT_FOUND' }))
  await act(async () => fireEvent.press(screen.getByText('Try again')))
  fireEvent.press(screen.getByText('Back to work'))
  expect(router.dismissTo).toHaveBeenCalledWith('/work/harbour')
})
