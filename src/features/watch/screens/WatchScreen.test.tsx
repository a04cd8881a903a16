import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { REQUESTS_TIMEOUT_MS } from '@/client/load/useRequestsSettled'
import { retryQueue } from '@/client/retryQueue'
import { progressRuntime } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { workShort } from '@/features/catalog/fixtures/workDetail'
import { AppFirstLoginRewardProvider } from '@/features/engagement/AppFirstLoginRewardProvider'
import { AttendanceProvider } from '@/features/engagement/AttendanceProvider'
import { MiniPlayer } from '@/features/playback/MiniPlayer'
import { appActivity } from '@/platform/appActivity/fake'
import { sharedTexts } from '@/platform/share/fake'
import { players, VideoView } from '@/platform/video/fake'
import { miniPlayer } from '@/rules/playback/miniPlayer'
import { WatchScreen } from './WatchScreen'

jest.mock('@/client/api')

// Otherwise `asked` and `plays` could return requests and players of earlier tests.
beforeEach(() => {
  jest.mocked(api).mockClear()
  players.length = 0
})
afterEach(() => {
  jest.useRealTimers()
  progressRuntime.setAccount(null)
})

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

const LOCKED = { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: 40 } as const
const episode = (id: string, title: string): WorkDetail['episodes'][number] => ({
  id,
  title,
  number: 4,
  description: '',
  durationSeconds: 36,
  thumbnailUrl: '',
  releaseAt: null,
  access: LOCKED,
  progressSeconds: 0,
})
const WORK: WorkDetail = {
  work: {
    id: 'w',
    slug: 'ferry',
    title: 'The Last Ferry Waits',
    kind: 'SERIES',
    year: 2026,
    rating: '12',
    genres: [],
    tags: [],
    synopsis: '',
    heroUrl: '',
    posterUrl: '',
    episodeCount: 2,
    releaseSurface: 'VORDA_HOSTED',
    saved: false,
    progressPercent: null,
    sourceLanguage: 'en',
    dataMode: 'TEST',
  },
  creator: {
    id: 'c',
    slug: 'lantern-row',
    name: 'Lantern Row',
    bio: '',
    imageUrl: null,
    youtubeUrl: null,
    followed: false,
  },
  episodes: [episode('e4', 'Engine Room'), episode('e5', 'Salt Line')],
  offers: [],
  access: LOCKED,
  saved: false,
  aiDisclosure: '',
}
const granted = (id: string): Playback => ({
  episodeId: id,
  workSlug: 'ferry',
  title: `${WORK.episodes.find(one => one.id === id)?.title}`,
  source: null,
  mediaVersionId: null,
  youtubeUrl: null,
  access: LOCKED,
  durationSeconds: 36,
  progressSeconds: 0,
  nextEpisodeId: null,
})

const PLAYS: Playback = {
  ...granted('e4'),
  source: { kind: 'LOCAL', url: '/media/e4.mp4', expiresAt: null },
  mediaVersionId: 'v4',
  access: { state: 'FREE', reason: null, purchaseAllowed: false },
  nextEpisodeId: 'e5',
}
const mina = { id: 'mina', emailVerified: true } as Viewer
const LOST = new ClientError('NETWORK_ERROR', 'Lost.', 0)

/** Mocks the service. `answers` maps a part of a path to its response; all other requests stay unanswered. */
function serve(answers: Record<string, (method: string) => unknown>) {
  jest.mocked(api).mockImplementation(async (path, { method = 'GET' } = {}) => {
    const [, give] = Object.entries(answers).find(([part]) => path.includes(part)) ?? []
    return give ? give(method) : new Promise(() => {})
  })
}

function Watch() {
  const { id } = useLocalSearchParams()
  return <WatchScreen id={String(id)} />
}

test('shows no retry button for an episode that does not exist', async () => {
  const pages = { 'watch/[id]': Watch }
  openPage('/watch/e4', { pages, answers: { '/playback': new ClientError('EPISODE_NOT_FOUND', '', 404) } })
  await screen.findByText("This episode isn't available right now.")
  expect(screen.queryByRole('button', { name: 'Retry playback' })).toBeNull()
})

test('loads a failed episode on retry, and removes its notice as soon as the viewer opens the next episode', async () => {
  const fail = () => Promise.reject(new ClientError('REQUEST_FAILED', 'Later', 503))
  const answers: (() => Promise<unknown>)[] = [
    fail,
    fail,
    async () => granted('e4'),
    () => new Promise(() => {}),
  ]
  jest.mocked(api).mockImplementation(async path => {
    if (path.startsWith('/api/works/')) return WORK
    return path.includes('/playback') ? answers.shift()?.() : new Promise(() => {})
  })

  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  fireEvent.press(await screen.findByRole('button', { name: 'Retry playback' }))
  await screen.findByRole('link', { name: 'The Last Ferry Waits' })
  expect(screen.getByText('This episode is locked.')).toBeOnTheScreen()

  act(() => router.setParams({ id: 'e5' }))
  await screen.findByRole('button', { name: 'Salt Line, More' })
  expect(screen.queryByText('This episode is locked.')).toBeNull()
})

test('loads the series of an episode again after a server error, a changed session or a lost response', async () => {
  jest.useFakeTimers()
  retryQueue.resume()
  const refuse = () => Promise.reject(new ClientError('SESSION_CHANGED', 'Changed', 409))
  const read: (() => unknown)[] = [
    () => Promise.reject(new ClientError('REQUEST_FAILED', 'Later', 500)),
    refuse,
    refuse,
    () => Promise.reject(LOST),
    () => WORK,
  ]
  serve({ '/api/works/': () => read.shift()?.(), '/e4/playback': () => granted('e4') })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  await screen.findByText('This episode is locked.')
  await pass(40_000)
  expect(screen.getByRole('link', { name: 'The Last Ferry Waits' })).toBeOnTheScreen()
})

test('keeps the lists below the player while the next episode loads, even if some of them are still loading', async () => {
  let grant = () => {}
  const granting = new Promise<void>(resolve => (grant = resolve))
  jest.mocked(api).mockImplementation(async path => {
    if (path.startsWith('/api/works/')) return WORK
    if (path.includes('/e5/playback')) await granting
    return path.includes('/playback') ? granted(path.includes('/e5/') ? 'e5' : 'e4') : new Promise(() => {})
  })
  jest.useFakeTimers()
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  await pass(REQUESTS_TIMEOUT_MS)
  fireEvent.press(screen.getByRole('button', { name: 'Latest first', selected: false }))
  /** If the lists were mounted again, they would be back in their default order. */
  const stays = () =>
    expect(screen.getByRole('button', { name: 'Latest first', selected: true })).toBeOnTheScreen()

  act(() => router.setParams({ id: 'e5' }))
  await screen.findByRole('button', { name: 'Salt Line, More' })
  stays()
  await act(async () => grant())
  await screen.findByText('This episode is locked.')
  stays()
})

test.each([
  ['says that an episode has no release date', null, 'Release date to be announced'],
  ['shows the release date of an episode', '2030-05-01T12:00:00Z', /May 1, 2030/],
])('%s only after its series has loaded', async (_, releaseAt, text) => {
  let read: (work: WorkDetail) => void = () => {}
  const reading = new Promise<WorkDetail>(resolve => (read = resolve))
  const access = { state: 'COMING_SOON', reason: 'EPISODE_NOT_RELEASED', purchaseAllowed: false } as const
  serve({ '/api/works/': () => reading, '/e4/playback': () => ({ ...granted('e4'), access }) })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  await screen.findByText('Coming soon')
  expect(screen.queryByText('Release date to be announced')).toBeNull()
  await act(async () => read({ ...WORK, episodes: [{ ...episode('e4', 'Engine Room'), releaseAt }] }))
  expect(await screen.findByText(text)).toBeOnTheScreen()
})

test('choosing another episode replaces the page, and shows the new title and the lists at once', async () => {
  serve({ '/api/works/': () => WORK, '/e4/playback': () => granted('e4'), '/works/w/': () => [] })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  fireEvent.press(await screen.findByRole('button', { name: /Salt Line/ }))
  expect(currentPath()).toBe('/watch/e5')
  expect(screen.getByRole('button', { name: 'Salt Line, More' })).toBeOnTheScreen()
  expect(screen.getByText('Latest first')).toBeOnTheScreen()
  await waitFor(() => expect(router.canGoBack()).toBe(false))
})

test('lists the latest episode first when the viewer asks for it, and then the first one again', async () => {
  serve({ '/api/works/': () => WORK, '/e4/playback': () => granted('e4'), '/works/w/': () => [] })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  fireEvent.press(await screen.findByRole('button', { name: 'Latest first' }))
  const rows = () => screen.getAllByRole('button', { name: /^Episode 4/ })
  expect(rows()[0]).toHaveTextContent(/Salt Line.*40/)
  fireEvent.press(screen.getByRole('button', { name: 'From episode 1' }))
  expect(rows()[0]).toHaveTextContent(/Engine Room/)
})

test('shows the price of a locked next episode shortly before the end', async () => {
  serve({ '/api/works/': () => WORK, '/e4/playback': () => PLAYS })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch }, viewer: mina })
  const player = await plays()
  if (player) player.currentTime = 30
  await act(async () => player?.emit('timeUpdate', { currentTime: 30 }))
  await waitFor(() => expect(screen.getByTestId('up-next')).toHaveTextContent('Next episode · 40 coins'))
})

test('rents the next episode from the end card without asking, if the viewer has turned confirmation off', async () => {
  const offer = { id: 'o5', version: 1, coins: 40, unit: 'EPISODE', episodeIds: ['e5'], accessMode: 'RENTAL' }
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => PLAYS,
    '/e5/playback': () => granted('e5'),
    'coin-offers': () => [{ ...offer, available: true, unavailableReason: null }],
    wallet: () => ({ balance: 100, frozen: false }),
    'rental-settings': () => ({ skipRentalConfirm: true }),
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch }, viewer: mina })
  const player = await plays()
  await act(async () => player?.emit('playToEnd'))
  expect(asked('/api/beta/purchases')).toEqual([])
  fireEvent.press(await screen.findByRole('button', { name: 'Watch for 40 coins' }))
  await waitFor(() =>
    expect(asked('/api/beta/purchases')).toMatchObject([[expect.anything(), { body: { offerId: 'o5' } }]]),
  )
})

const showFirstFrame = () => act(async () => screen.UNSAFE_getByType(VideoView).props.onFirstFrame?.())

test("shows the lists below a video only after its first picture, so they don't delay it", async () => {
  serve({ '/api/works/': () => WORK, '/e4/playback': () => PLAYS, '/works/w/': () => [] })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  await screen.findByRole('link', { name: 'The Last Ferry Waits' })
  await act(async () => {})
  expect(screen.queryByText('Latest first')).toBeNull()
  await showFirstFrame()
  expect(screen.getByText('Latest first')).toBeOnTheScreen()
})

test('shows the lists below the video at once when the viewer touches the page, even while the video loads', async () => {
  serve({ '/api/works/': () => WORK, '/e4/playback': () => PLAYS, '/works/w/': () => [] })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  fireEvent(await screen.findByRole('link', { name: 'The Last Ferry Waits' }), 'touchStart')
  await act(async () => {})
  expect(screen.getByText('Latest first')).toBeOnTheScreen()
})

/** Mocks a service from which the first episode can be rented and then played. */
function sell(skipRentalConfirm: boolean) {
  const offer = { id: 'o4', version: 1, coins: 40, unit: 'EPISODE', episodeIds: ['e4'], accessMode: 'RENTAL' }
  let rented = false
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => (rented ? PLAYS : granted('e4')),
    'coin-offers': () => [{ ...offer, available: true, unavailableReason: null }],
    'coin-packs': () => [],
    wallet: () => ({ balance: rented ? 60 : 100, frozen: false }),
    'rental-settings': () => ({ skipRentalConfirm }),
    '/api/beta/purchases': () => {
      rented = true
      return { status: 'PAID', rentalState: 'ACTIVE', coins: 40 }
    },
  })
}

/** Rents the episode with its button, after the app knows that the viewer has turned off the confirmation. */
async function rentWithoutConfirming() {
  await screen.findByTestId('rent-locked-episode')
  await pass(50)
  fireEvent.press(screen.getByTestId('rent-locked-episode'))
  expect(screen.getByTestId('rent-locked-episode')).toBeBusy()
  await screen.findByTestId('player-stage')
}

test('rents and plays a locked episode when its button is pressed', async () => {
  jest.useFakeTimers()
  sell(true)
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch, coins: () => null }, viewer: mina })
  await rentWithoutConfirming()
  expect(asked('/api/beta/purchases').at(-1)?.[1]?.body).toMatchObject({ offerId: 'o4' })
  // The message about the charged coins leads to the setting that allowed it.
  fireEvent.press(await screen.findByTestId('auto-rent-settings'))
  await waitFor(() => expect(currentPath()).toBe('/coins'))
})

test('on the watch page, a viewer can share the episode, follow its channel and open a trailer', async () => {
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => PLAYS,
    '/works/w/videos': () => [workShort('v1', { kind: 'TRAILER', title: 'Before the storm' })],
    '/works/w/specials': () => [],
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch, 'watch/video/[id]': () => null }, viewer: mina })
  await screen.findByRole('link', { name: 'The Last Ferry Waits' })
  await showFirstFrame()
  fireEvent.press(screen.getByTestId('watch-share'))
  await waitFor(() => expect(sharedTexts).toEqual([expect.stringMatching(/e4/)]))
  fireEvent.press(screen.getByRole('button', { name: 'Follow' }))
  await waitFor(() =>
    expect(asked('/follows/c')).toMatchObject([[expect.anything(), { body: { followed: true } }]]),
  )
  fireEvent.press(await screen.findByRole('button', { name: /Before the storm/ }))
  expect(currentPath()).toBe('/watch/video/v1?work=ferry')
})

function WatchAsGuestFirst() {
  const [viewer, setViewer] = useState<Viewer | null>(null)
  return (
    <VordaTestProvider viewer={viewer}>
      <Text onPress={() => setViewer(mina)}>Sign in as Mina</Text>
      <Watch />
    </VordaTestProvider>
  )
}

test('a guest who signs in while a locked episode is open pays for it with their own coins', async () => {
  jest.useFakeTimers()
  sell(true)
  openPage('/watch/e4', { pages: { 'watch/[id]': WatchAsGuestFirst } })
  await screen.findByText('This episode is locked.')
  fireEvent.press(screen.getByText('Sign in as Mina'))
  await rentWithoutConfirming()
  expect(asked('/api/beta/purchases').at(-1)?.[1]).toMatchObject({ expectedViewer: 'mina' })
})

const WithSheet = () => (
  <AppFirstLoginRewardProvider>
    <AttendanceProvider>
      <Watch />
    </AttendanceProvider>
  </AppFirstLoginRewardProvider>
)

test.each([
  ['a locked episode', '/watch/e5', 'rent-locked-episode'],
  ['the end card', '/watch/e4', 'next-episode'],
])(
  'asks again before renting when the price is higher than on the button of %s',
  async (_where, path, button) => {
    jest.useFakeTimers()
    const offer = { id: 'o5', version: 2, unit: 'EPISODE', episodeIds: ['e5'], accessMode: 'RENTAL' }
    serve({
      '/api/works/': () => WORK,
      '/e4/playback': () => PLAYS,
      '/e5/playback': () => granted('e5'),
      'coin-offers': () => [{ ...offer, coins: 100, available: true, unavailableReason: null }],
      'coin-packs': () => [],
      wallet: () => ({ balance: 200, frozen: false }),
      'rental-settings': () => ({ skipRentalConfirm: true }),
    })
    openPage(path, { pages: { 'watch/[id]': WithSheet }, viewer: mina })
    if (button === 'next-episode') {
      await screen.findByTestId('player-stage')
      const player = await plays()
      await act(async () => player?.emit('playToEnd'))
    }
    // Waits until the app knows that the viewer has turned off the confirmation. Until then, the app would
    // ask for it.
    await pass(50)
    fireEvent.press(await screen.findByTestId(button))
    await screen.findByText(/^The rental terms for this episode changed/)
    expect(await screen.findByText('Rent for 100')).toBeOnTheScreen()
    expect(asked('/api/beta/purchases')).toEqual([])
  },
)

test.each<[string, string, () => Promise<unknown>, string | RegExp]>([
  ['has spent the coins elsewhere', 'wallet', async () => ({ balance: 5 }), '35 more coins needed'],
  ['has no connection', 'coin-offers', () => Promise.reject(LOST), /No coins were charged/],
])('says why a rental without confirmation fails when the viewer %s', async (_who, address, read, told) => {
  jest.useFakeTimers()
  sell(true)
  openPage('/watch/e4', { pages: { 'watch/[id]': WithSheet }, viewer: mina })
  await screen.findByTestId('rent-locked-episode')
  await pass(50)
  const answer = jest.mocked(api).getMockImplementation()
  jest
    .mocked(api)
    .mockImplementation(async (path, call) => (path.includes(address) ? read() : answer?.(path, call)))
  fireEvent.press(screen.getByTestId('rent-locked-episode'))
  expect(await screen.findByText(told)).toBeOnTheScreen()
})

test.each([
  ['opens by itself only once', '/watch/e4', 1],
  ['does not open by itself when the address asks for the Thanks dialog', '/watch/e4?thanks=1', 0],
])('the rental sheet %s', async (_how, path, times) => {
  jest.useFakeTimers()
  sell(false)
  openPage(path, { pages: { 'watch/[id]': WithSheet, support: () => null }, viewer: mina })
  await screen.findByTestId('rent-locked-episode')
  await pass(50)
  expect(screen.queryAllByTestId('sheet-rent')).toHaveLength(times)
  if (times === 0) return
  fireEvent.press(screen.getByTestId('rental-sheet-close'))
  await act(async () => router.push('/support'))
  await act(async () => router.back())
  await screen.findByTestId('rent-locked-episode')
  await pass(50)
  expect(screen.queryByTestId('sheet-rent')).not.toBeOnTheScreen()
})

test('plays an episode that was rented in the sheet, and briefly shows what it has cost', async () => {
  sell(false)
  openPage('/', { pages: { index: () => null, 'watch/[id]': WithSheet }, viewer: mina })
  await act(async () => router.push('/watch/e4'))
  fireEvent.press(await screen.findByTestId('sheet-rent'))
  fireEvent.press(await screen.findByTestId('sheet-consent-later'))
  fireEvent.press(await screen.findByTestId('sheet-rent'))
  await screen.findByTestId('player-stage')
  const charge = await screen.findByText('40 coins charged · 60 left')
  await waitFor(() => expect(charge).not.toBeOnTheScreen())
})

test.each([
  ['"Watch now" is pressed', 'sheet-watch-now'],
  ['the sheet is closed', 'rental-sheet-close'],
])('plays an episode that was already rented on another phone when %s', async (_how, button) => {
  const sold = { id: 'o4', version: 1, coins: 40, unit: 'EPISODE', episodeIds: ['e4'], accessMode: 'RENTAL' }
  const grants = [granted('e4')]
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => grants.pop() ?? PLAYS,
    'coin-offers': () => [{ ...sold, available: false, unavailableReason: 'ALREADY_OWNED' }],
    'coin-packs': () => [],
    wallet: () => ({ balance: 60, frozen: false }),
    'rental-settings': () => ({ skipRentalConfirm: false }),
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': WithSheet }, viewer: mina })
  await screen.findByTestId('sheet-watch-now')
  fireEvent.press(screen.getByTestId(button))
  expect(await screen.findByTestId('player-stage')).toBeOnTheScreen()
})

test('plays a locked episode when the list of episodes shows that the viewer has rented it', async () => {
  const access = { state: 'ENTITLED', reason: null, purchaseAllowed: false } as const
  const grants = [granted('e4')]
  serve({
    '/api/works/': () => ({ ...WORK, episodes: [{ ...episode('e4', 'Engine Room'), access }] }),
    '/e4/playback': () => grants.pop() ?? PLAYS,
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch }, viewer: mina })
  expect(await screen.findByTestId('player-stage')).toBeOnTheScreen()
})

test('the watch page shows the number of views, and that the viewer follows the channel', async () => {
  // The app remembers that another test has followed the channel "c".
  const creator = { ...WORK.creator, id: 'c2', followed: true }
  serve({
    '/api/works/': () => ({ ...WORK, creator }),
    '/e4/playback': () => ({ ...granted('e4'), viewCount: 1200 }),
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch }, viewer: mina })
  expect(await screen.findByRole('button', { name: 'Following' })).toBeOnTheScreen()
  expect(screen.getByText('1.2K views')).toBeOnTheScreen()
})

test.each([
  ['locked', LOCKED],
  ['scheduled', { state: 'COMING_SOON', reason: 'EPISODE_NOT_RELEASED', purchaseAllowed: false }],
] as const)('opens the comments of a %s episode', async (_, access) => {
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => ({ ...granted('e4'), access }),
    '/works/w/': () => [],
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  fireEvent.press(await screen.findByTestId('comments-preview'))
  expect(await screen.findByTestId('comments-sheet')).toBeOnTheScreen()
})

test('hides the picture of an episode for adults until the viewer has verified their age', async () => {
  const access = { ...LOCKED, reason: 'ADULT_VERIFICATION_REQUIRED' }
  const thumbnailUrl = 'https://media.vorda.test/adult.webp'
  const item = { ...episode('e4', 'Engine Room'), access, thumbnailUrl }
  serve({
    '/api/works/': () => ({ ...WORK, episodes: [item] }),
    '/e4/playback': () => ({ ...granted('e4'), access }),
    '/works/w/': () => [],
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  await screen.findByRole('button', { name: /^Episode 4/ })
  expect(JSON.stringify(screen.toJSON())).not.toContain('adult.webp')
})

/** Waits for a player with a source, makes it ready to play, and returns it. */
async function plays() {
  await waitFor(() => expect(players.at(-1)).toMatchObject({ released: false, source: expect.anything() }))
  await act(async () => players.at(-1)?.become('readyToPlay'))
  return players.at(-1)
}

test.each([
  ['free', PLAYS.access],
  ['already rented', { state: 'ENTITLED', reason: null, purchaseAllowed: false }],
] as const)('counts down to a next episode that is %s, until the viewer cancels it', async (_, access) => {
  const next = { ...episode('e5', 'Salt Line'), access }
  serve({
    '/api/works/': () => ({ ...WORK, episodes: [WORK.episodes[0], next] }),
    '/e4/playback': () => PLAYS,
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  const player = await plays()
  await act(async () => player?.emit('playToEnd'))
  fireEvent.press(await screen.findByText('Cancel autoplay'))
  expect(screen.getByTestId('next-episode')).toHaveTextContent('Watch next episode')
})

test('seeks to the scene of a comment when its time is pressed', async () => {
  const comment = {
    id: 'c1',
    parentId: null,
    author: { id: 'jun', name: 'Jun' },
    body: 'That suit!',
    state: 'PUBLIC',
    createdAt: '2026-12-01T00:00:00Z',
    anchor: { offsetSeconds: 24, available: true },
    thanksCoins: null,
    likeCount: 0,
    replyCount: 0,
  }
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => PLAYS,
    '/e4/comments': () => ({ items: [comment], total: 1, nextOffset: null }),
    '/c1/anchor': () => ({ offsetSeconds: 24, mediaVersionId: 'v4' }),
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch }, viewer: mina })
  await screen.findByTestId('player-stage')
  await plays()
  fireEvent.press(await screen.findByTestId('comments-preview'))
  fireEvent.press(await screen.findByText('0:24'))
  await waitFor(() => expect(players.at(-1)?.currentTime).toBe(24))
})

test.each([
  ['Like', false, 12],
  ['Unlike', true, 10],
])('undoes "%s" when the service refuses it, and shows an error', async (name, liked, newCount) => {
  let refuse = () => {}
  const refused = new Promise((_, reject) => (refuse = () => reject(new ClientError('X', '', 403))))
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => PLAYS,
    '/e4/like': method => (method === 'PUT' ? refused : { liked, likeCount: 11 }),
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch }, viewer: mina })
  await screen.findByText('11 likes')
  fireEvent.press(await screen.findByRole('button', { name: `${name} episode`, disabled: false }))
  await screen.findByText(`${newCount} likes`)
  expect(screen.getByRole('button', { name: `${liked ? 'Like' : 'Unlike'} episode` })).toBeOnTheScreen()
  await act(async () => refuse())
  await screen.findByText('11 likes')
  expect(screen.getByRole('button', { name: `${name} episode` })).toBeOnTheScreen()
  expect(screen.getByRole('alert')).toBeOnTheScreen()
})

test('a guest who returns from another page continues at the same position, and their view is not counted again', async () => {
  // Other tests may have played e4 long enough for a view, which the app counts only once.
  serve({ '/api/works/': () => WORK, '/e5/playback': () => ({ ...PLAYS, episodeId: 'e5' }) })
  openPage('/watch/e5', { pages: { 'watch/[id]': Watch, support: () => null } })
  const player = await plays()
  await act(async () => {
    if (player) player.currentTime = 20
    player?.emit('timeUpdate', { currentTime: 20 })
  })
  await waitFor(() => expect(asked('/api/views')).toHaveLength(1))

  await act(async () => router.push('/support'))
  await act(async () => router.back())
  expect(await plays()).toMatchObject({ playing: true, currentTime: 20 })
  expect(player?.released).toBe(true)
})

test.each([
  ['opens paused after "Back"', async () => router.back(), false],
  ['plays when it is opened again', async () => router.push('/watch/e4'), true],
])('an episode that has ended %s', async (_how, comes, playing) => {
  const ended = { ...PLAYS, progressSeconds: 36 }
  serve({ '/api/works/': () => WORK, '/e4/playback': () => ended })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch, support: () => null }, viewer: mina })
  const player = await plays()
  await act(async () => player?.emit('playToEnd'))
  await act(async () => router.push('/support'))
  await act(comes)
  expect(await plays()).toMatchObject({ playing, currentTime: 0 })
})

test.each([
  ['link', 'The Last Ferry Waits', '/work/ferry'],
  ['link', 'Lantern Row', '/creator/lantern-row'],
  ['link', 'Report playback problem', '/support?episodeId=e4'],
  ['button', 'Report playback problem', '/support?episodeId=e4'],
  ['button', 'Like episode', `/sign-in?returnTo=${encodeURIComponent('/watch/e4')}`],
])('on the watch page, the %s "%s" leads a guest to %s', async (role, name, path) => {
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => PLAYS,
    '/e4/like': () => ({ liked: false, likeCount: 0 }),
    '/works/w/': () => [],
  })
  const Page = () => null
  const pages = { 'work/[slug]': Page, 'creator/[slug]': Page, support: Page, 'sign-in': Page }
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch, ...pages } })
  await screen.findByRole('link', { name: 'The Last Ferry Waits' })
  await showFirstFrame()
  fireEvent.press(await screen.findByRole(role, { name, disabled: false }))
  expect(currentPath()).toBe(path)
})

test("on the watch page, the episode's title opens its details, and a post of the channel opens the page of the post", async () => {
  const post = { id: 'p1', episodeId: 'e4', title: 'How we sank it', createdAt: '2026-12-01T00:00:00Z' }
  const described = { ...episode('e4', 'Engine Room'), description: 'The pump fails.' }
  serve({
    '/api/works/': () => ({ ...WORK, episodes: [described] }),
    '/e4/playback': () => PLAYS,
    '/public-posts': () => ({ items: [post], total: 1, nextOffset: null }),
    '/works/w/': () => [],
  })
  openPage('/watch/e4', {
    pages: { 'watch/[id]': Watch, 'post/[id]': () => null },
    config: { workPosts: true } as PublicConfig,
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Engine Room, More', disabled: false }))
  expect(await screen.findByText('Episode details')).toBeOnTheScreen()
  expect(await within(screen.getByTestId('watch-details')).findByText('The pump fails.')).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: 'Close dialog' }))
  await waitFor(() => expect(screen.queryByText('Episode details')).not.toBeOnTheScreen())
  await showFirstFrame()
  fireEvent.press(await screen.findByText('How we sank it'))
  expect(currentPath()).toBe('/post/p1')
})

test('subtitles that the viewer has switched off stay off in the next episode, until they are switched on again', async () => {
  const file = 'WEBVTT\n\n00:01.000 --> 00:03.000\nHold the line!'
  const headers = { 'content-type': 'text/vtt' }
  const download = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response(file, { headers }))
  const subtitlesOf = (id: string) => [{ language: 'en', url: `/api/episodes/${id}/subtitles/en` }]
  serve({
    '/api/works/': () => WORK,
    '/e4/playback': () => ({ ...PLAYS, subtitles: subtitlesOf('e4') }),
    '/e5/playback': () => ({ ...PLAYS, episodeId: 'e5', mediaVersionId: 'v5', subtitles: subtitlesOf('e5') }),
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  const player = await plays()
  if (player) player.currentTime = 2
  await act(async () => player?.emit('timeUpdate', { currentTime: 2 }))
  const subtitle = await screen.findByText('Hold the line!')
  const shown = (checked: boolean) =>
    screen.findByRole('switch', { name: 'Subtitles', checked, disabled: false })
  fireEvent.press(await shown(true))
  await shown(false)
  expect(subtitle).not.toBeOnTheScreen()
  act(() => router.setParams({ id: 'e5' }))
  await screen.findByRole('button', { name: 'Salt Line, More' })
  fireEvent.press(await shown(false))
  expect(await shown(true)).toBeOnTheScreen()
  download.mockRestore()
})

test('a minimized episode continues in the mini player, which pauses and saves the position when the viewer leaves the app', async () => {
  serve({ '/api/works/': () => WORK, '/e4/playback': () => PLAYS, '/progress/e4': () => ({}) })
  // Without this, no positions are saved.
  progressRuntime.setAccount(mina.id)
  openPage('/', { pages: { index: MiniPlayer, 'watch/[id]': Watch }, viewer: mina })
  await act(async () => router.push('/watch/e4'))
  const player = await plays()
  if (player) player.currentTime = 20
  fireEvent.press(screen.getByRole('button', { name: 'Minimize to mini player' }))
  await waitFor(() => expect(miniPlayer.get()).toMatchObject({ episodeId: 'e4', seconds: 20 }))
  await waitFor(() => expect(currentPath()).toBe('/'))
  expect(player).toMatchObject({ playing: true, released: false })

  if (player) player.currentTime = 25
  await act(async () => appActivity.change(false))
  expect(player?.playing).toBe(false)
  await waitFor(() => expect(asked('/progress/e4').at(-1)?.[1]).toMatchObject({ body: { seconds: 25 } }))
  appActivity.change(true)
})

test('a paused episode stays paused in the mini player', async () => {
  serve({ '/api/works/': () => WORK, '/e4/playback': () => PLAYS })
  openPage('/', { pages: { index: MiniPlayer, 'watch/[id]': Watch } })
  await act(async () => router.push('/watch/e4'))
  const player = await plays()
  fireEvent.press(screen.getByRole('button', { name: 'Pause' }))
  fireEvent.press(screen.getByRole('button', { name: 'Minimize to mini player' }))
  await waitFor(() => expect(currentPath()).toBe('/'))
  expect(await screen.findByRole('button', { name: 'Play' })).toBeOnTheScreen()
  expect(screen.getByText('The Last Ferry Waits')).toBeOnTheScreen()
  expect(player?.playing).toBe(false)
})
