import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { Text, View } from 'react-native'
import { api } from '@/client/api'
import type { VordaState } from '@/client/context/vordaContext'
import { ClientError } from '@/client/http/ClientError'
import { afterWrite } from '@/client/load/afterWrite'
import { loadClient } from '@/client/load/loadClient'
import { errorMessage } from '@/copy/errorMessage'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import type { PublicWorkSpecial } from '@/contract/works'
import { KProgress } from '@/design/kit/KProgress'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { PictureView } from '@/platform/picture'
import { workTarget } from '@/rules/catalog/cardTarget'
import { ZoomStageTop } from '@/frame/zoom/ZoomStageTop'
import { listedEpisode, workDetail, workShort } from '../fixtures/workDetail'
import { openFromCard } from '../openFromCard'
import { WorkContent } from '../WorkContent'
import { WorkScreen } from './WorkScreen'

// `useScrollOffset` needs a native view, which tests don't have.
jest.mock('react-native-reanimated', () => {
  const reanimated = jest.requireActual('react-native-reanimated')
  return { __esModule: true, ...reanimated, useScrollOffset: () => reanimated.useSharedValue(0) }
})
jest.mock('@/client/api')

const FLIGHT = { posterView() {}, scrolled() {}, away() {}, withoutPoster() {} }

function Flown() {
  const [landed, setLanded] = useState(false)
  return (
    <ZoomStageTop value={{ ...FLIGHT, landed }}>
      <WorkScreen slug="harbour" />
      <Text onPress={() => setLanded(true)}>Land</Text>
    </ZoomStageTop>
  )
}

const Work = () => <WorkScreen slug="harbour" tab={useLocalSearchParams<{ tab?: string }>().tab} />

const PAGES = {
  index: () => null,
  'work/[slug]': Work,
  flown: Flown,
  draft: () => <WorkContent detail={workDetail(2, { tags: ['달달물'] })} preview={[workShort('s1')]} />,
  '[...page]': () => null,
}
const open = (address: string, facts: Partial<VordaState> = {}) =>
  openPage(address, { pages: PAGES, ...facts })

const pictures = () => screen.UNSAFE_queryAllByType(PictureView)
const picture = (uri: string) => pictures().find(({ props }) => props.sources[0].uri === uri)

afterEach(() => void jest.useRealTimers())

test("the card's picture covers the poster until one frame after the poster has loaded", async () => {
  mockResponses({ '/harbour': workDetail(1), videos: [], specials: [] })
  open('/')
  const uri = 'https://pictures.test/card.webp'
  await act(async () => openFromCard(workTarget('harbour'), '', { view: null, uri }))
  await screen.findByText('Watch Episode 1')
  expect(picture(uri)).toBeDefined()

  jest.useFakeTimers()
  act(() => void picture('https://pictures.test/poster.webp')?.props.onLoad())
  expect(picture(uri)).toBeDefined()
  act(() => jest.advanceTimersByTime(16))
  expect(picture(uri)).toBeUndefined()
})

test('the page shows a placeholder until its opening animation ends', async () => {
  mockResponses({ '/harbour': workDetail(1), videos: [], specials: [] })
  open('/flown')
  await act(async () => {})
  screen.getByRole('progressbar', { name: 'Loading' })
  expect(screen.queryByText('Watch Episode 1')).toBeNull()
  fireEvent.press(screen.getByText('Land'))
  screen.getByText('Watch Episode 1')
  expect(screen.queryByRole('progressbar', { name: 'Loading' })).toBeNull()
})

test('a deleted work shows a link to the home page, and a work that failed to load shows a retry button', async () => {
  mockResponses({ '/harbour': new ClientError('WORK_NOT_FOUND', 'Gone', 404) })
  open('/work/harbour')
  fireEvent.press(await screen.findByRole('link', { name: 'Explore stories' }))
  expect(currentPath()).toBe('/')

  loadClient.clear()
  mockResponses({ '/harbour': new ClientError('REQUEST_FAILED', 'Busy', 500) })
  screen.unmount()
  open('/work/harbour')
  const retry = await screen.findByTestId('retry')
  mockResponses({ '/harbour': workDetail(1) })
  fireEvent.press(retry)
  await screen.findByText('Watch Episode 1')
})

const ADULT = { ageLocked: true, adult: true }
test.each([
  ['an episode for adults opens it', /^Watch Episode 2 · Tide 2/, null, '/watch/e2'],
  [
    "a short for adults asks to verify the viewer's age",
    'Short s1',
    'work-tab-shorts',
    '/verify-age?next=%2Fclips%2Fharbour%3Fclip%3Ds1',
  ],
  ['the trailer plays it', 'Watch trailer', null, '/watch/e0'],
  ['the channel opens its page', 'Moonwell', null, '/creator/moonwell'],
  [
    'a keyword opens the series with that keyword',
    '#Sweet',
    null,
    `/(consumer)?view=genre&tag=${encodeURIComponent('달달물')}`,
  ],
  ['an episode that is not released yet does nothing', /^Watch Episode 3 · Tide 3/, null, '/work/harbour'],
])('a press on %s', async (_, name, tab, to) => {
  const detail = workDetail(1, { tags: ['달달물'] })
  const soon = { state: 'COMING_SOON', reason: 'EPISODE_NOT_RELEASED', purchaseAllowed: false } as const
  detail.episodes.push(listedEpisode(0), listedEpisode(2, ADULT), listedEpisode(3, { access: soon }))
  mockResponses({ '/harbour': detail, videos: [workShort('s1', ADULT)], specials: [] })
  open('/work/harbour')
  if (tab) fireEvent.press(await screen.findByTestId(tab))
  fireEvent.press(await screen.findByLabelText(name))
  expect(currentPath()).toBe(to)
})

test('the main button offers to resume an episode that the viewer has started', async () => {
  const special: PublicWorkSpecial = {
    ...workShort('s9'),
    title: 'Rehearsal',
    kind: 'SPECIAL',
    specialKind: 'BEHIND',
  }
  const detail = workDetail(3)
  mockResponses({ '/harbour': detail, videos: [], specials: [special] })
  open('/work/harbour')
  fireEvent.press(await screen.findByText('Watch Episode 1'))
  expect(currentPath()).toBe('/watch/e1')
  const begun = [listedEpisode(1, { progressSeconds: 20 }), ...detail.episodes.slice(1)]
  mockResponses({ '/harbour': { ...detail, episodes: begun }, videos: [], specials: [special] })
  afterWrite(loadClient, 'PUT', '/api/me/progress/e1')
  act(() => router.back())
  await screen.findByText('Resume Episode 1')
  expect(screen.UNSAFE_getByType(KProgress).props.value).toBeCloseTo(1 / 3)

  const titles = () => screen.getAllByText(/^(Tide \d|Rehearsal)$/).map(({ props }) => props.children)
  fireEvent.press(await screen.findByRole('button', { name: /^Episodes/ }))
  fireEvent.press(screen.getByText('Latest episode first'))
  expect(titles()).toEqual(['Tide 3', 'Tide 2', 'Tide 1'])
  fireEvent.press(screen.getByRole('button', { name: /^Specials/ }))
  expect(titles()).toEqual(['Rehearsal'])
  expect(screen.getByRole('button', { name: /^Specials/ })).toBeSelected()
  fireEvent.press(screen.getByText('Rehearsal'))
  expect(currentPath()).toBe('/watch/video/s9?work=harbour')
})

test('the comments tab shows the number of comments before it is opened, and updates it after a new comment', async () => {
  const comments = { items: [], total: 9, nextOffset: null, sources: [{ count: 5 }, { count: 6 }] }
  const answers = { '/harbour': workDetail(1), videos: [], specials: [] }
  mockResponses({ ...answers, '/public-comments': comments })
  open('/work/harbour')
  const tab = await screen.findByTestId('work-tab-community')
  await within(tab).findByText('11')
  mockResponses({ ...answers, '/public-comments': { ...comments, total: 12, sources: [] } })
  fireEvent.press(tab)
  await within(tab).findByText('12')
  expect(tab).toBeSelected()
  fireEvent.press(screen.getByTestId('work-tab-episodes'))
  await screen.findByText('Tide 1')
  expect(within(tab).getByText('12')).toBeOnTheScreen()
  mockResponses({ ...answers, '/public-comments': { ...comments, total: 13, sources: [] } })
  afterWrite(loadClient, 'POST', '/api/beta/episodes/e1/comments')
  expect(await within(tab).findByText('13')).toBeOnTheScreen()
})

test('a link to the posts of a series opens the page of the series with its posts', async () => {
  const post = {
    id: 'p1',
    episodeId: 'e1',
    title: 'How the tide was made',
    body: '',
    createdAt: '2026-12-01T00:00:00Z',
  }
  const offline = new ClientError('NETWORK_ERROR', '', 0)
  const answers = {
    '/harbour': { ...workDetail(1), saved: true },
    videos: [],
    specials: [],
    '/public-posts': { items: [post, { ...post, id: 'p2', title: 'Fog' }], total: 2, nextOffset: null },
  }
  mockResponses({ ...answers, '/saves/w1': offline })
  open('/work/harbour?tab=posts', {
    viewer: { id: 'mina' } as Viewer,
    config: { workPosts: true } as PublicConfig,
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Saved' }))
  await screen.findByText(errorMessage(offline, 'en'))
  mockResponses({ ...answers, '/saves/w1': { saved: false } })
  fireEvent.press(screen.getByRole('button', { name: 'Saved' }))
  await screen.findByRole('button', { name: 'Save series' })
  expect(asked('/saves/w1').at(-1)?.[1]?.body).toEqual({ saved: false })
  await screen.findByText('Fog')
  fireEvent.press(screen.getByText('Newest first'))
  const titles = screen.getAllByText(/^(Fog|How the tide was made)$/).map(({ props }) => props.children)
  expect(titles).toEqual(['Fog', 'How the tide was made'])

  // The list of all episodes shows the post below its episode.
  fireEvent.press(screen.getByRole('button', { name: /^All/ }))
  expect(screen.getByText('Tide 1')).toBeOnTheScreen()
  fireEvent.press(screen.getByText('How the tide was made'))
  expect(currentPath()).toBe('/post/p1')
})

test('the page starts with facts about the series, and "More" opens its whole synopsis', async () => {
  const synopsis = 'A ferry waits in the fog. '.repeat(20)
  const detail = { ...workDetail(3, { synopsis }), updatedAt: '2020-05-08T12:00:00Z' }
  mockResponses({ '/harbour': detail, videos: [], specials: [] })
  open('/work/harbour')
  const more = await screen.findByText('More')
  expect(within(screen.getByTestId('work-tab-episodes')).getByText('3')).toBeOnTheScreen()
  for (const fact of ['Cold Harbour', '15', '3 episodes', 'Updated 5/8/2020']) screen.getByText(fact)
  expect(screen.getByRole('button', { name: 'Share story' })).toBeEnabled()
  fireEvent.press(more)
  expect(screen.getByText('Synopsis')).toBeOnTheScreen()
  fireEvent.press(screen.getAllByLabelText('Close').at(-1)!)
  await waitFor(() => expect(screen.queryByText('Synopsis')).not.toBeOnTheScreen())
})

test('the main button of a series without episodes plays its first short', async () => {
  mockResponses({ '/harbour': workDetail(0), videos: [workShort('s1'), workShort('s2')], specials: [] })
  open('/work/harbour')
  await within(await screen.findByTestId('work-tab-shorts')).findByText('2')
  fireEvent.press(screen.getByText('Watch shorts'))
  expect(currentPath()).toBe('/clips/harbour?clip=s1')
})

test('a series that has not started yet shows its release date and its trailer', async () => {
  const access = { state: 'COMING_SOON', reason: 'EPISODE_NOT_RELEASED', purchaseAllowed: false } as const
  const episodes = [listedEpisode(1, { access, releaseAt: '2099-05-08T12:00:00Z' })]
  const trailer = workShort('t1', { kind: 'TRAILER' })
  mockResponses({ '/harbour': { ...workDetail(0), episodes, access }, videos: [trailer], specials: [] })
  open('/work/harbour')
  fireEvent.press(await screen.findByRole('button', { name: 'Watch trailer' }))
  expect(currentPath()).toBe('/watch/video/t1?work=harbour')
  act(() => router.back())
  // The date is shown below the title and beside the episode.
  expect(screen.getAllByText('Releases May 8, 2099')).toHaveLength(2)
  fireEvent.press(screen.getByTestId('work-tab-shorts'))
  expect(await screen.findByText('No shorts yet')).toBeOnTheScreen()
})

test('a draft sends no requests, and its links do nothing', async () => {
  jest.mocked(api).mockClear()
  open('/draft')
  await act(async () => {})
  for (const text of ['Watch Episode 1', 'Tide 1', '#Sweet']) fireEvent.press(screen.getByText(text))
  fireEvent.press(screen.getByRole('tab', { name: 'Community' }))
  screen.getByText('Comments open once this work is published')
  expect([currentPath(), jest.mocked(api).mock.calls]).toEqual(['/draft', []])
})

const scrollTo = (y: number) =>
  fireEvent.scroll(screen.getByTestId('work-scroll'), {
    nativeEvent: {
      contentOffset: { y },
      layoutMeasurement: { height: 800 },
      contentSize: { height: 12_000 },
    },
  })

test('the episodes appear when the viewer scrolls, even if the trailers and specials are still loading', async () => {
  mockResponses({ '/harbour': workDetail(2) })
  open('/work/harbour')
  await screen.findByRole('button', { name: /^Episodes/ })
  expect(screen.queryByText('Tide 1')).toBeNull()
  scrollTo(10)
  screen.getByText('Tide 1')
})

test('episodes far down render when the viewer scrolls near them', async () => {
  mockResponses({ '/harbour': workDetail(30), videos: [], specials: [] })
  jest.mocked(View.prototype.measureLayout).mockImplementation((_, tell) => tell(0, 9000, 390, 800))
  open('/work/harbour')
  await screen.findByText('Tide 1')
  expect(screen.queryByText('Tide 20')).toBeNull()

  const layout = { nativeEvent: { layout: { x: 0, y: 0, width: 390, height: 800 } } }
  for (const rows of screen.getAllByTestId('rows')) fireEvent(rows, 'layout', layout)
  expect(screen.queryByText('Tide 1')).toBeNull()
  scrollTo(8500)
  screen.getByText('Tide 20')
})
