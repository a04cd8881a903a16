import { act, fireEvent, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Tabs } from 'expo-router/js-tabs'
import { RefreshControl, ScrollView } from 'react-native'
import { api } from '@/client/api'
import { publicConfig } from '@/client/config'
import type { VordaState } from '@/client/context/vordaContext'
import { ClientError } from '@/client/http/ClientError'
import { afterWrite } from '@/client/load/afterWrite'
import { loadClient } from '@/client/load/loadClient'
import type { Catalog, CatalogWorkCard, PublicChannelCard } from '@/contract/catalog'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { mockResponses, asked, currentPath, openPage } from '@/design/fixtures/openPage'
import { setTopPage } from '@/design/navigation/topPage'
import { pressBack } from '@/platform/backButton/fake'
import { screenReader } from '@/platform/screenReader'
import { saveHomeSnapshot } from '@/rules/catalog/homeSnapshot'
import { catalogWork } from '../fixtures/catalogWork'
import { unfinishedEpisode } from '../fixtures/unfinishedEpisode'
import { workDetail } from '../fixtures/workDetail'
import { homeSnapshotFile } from '../homeSnapshotFile'
import { HomeScreen } from './HomeScreen'

// `useScrollOffset` needs a native view, which tests don't have.
jest.mock('react-native-reanimated', () => {
  const reanimated = jest.requireActual('react-native-reanimated')
  return { __esModule: true, ...reanimated, useScrollOffset: () => reanimated.useSharedValue(0) }
})
jest.mock('@/client/api')

const named = (title: string, tags: string[] = []) =>
  catalogWork({ id: title, slug: title.toLowerCase(), title, tags })

const withEpisode = (title: string) => {
  const at = '2026-01-02T00:00:00Z'
  const latestEpisode = { id: 'e', number: 1, title: '', thumbnailUrl: '', durationSeconds: 9, at }
  return { ...named(title), latestEpisode }
}

const catalogOf = (works: CatalogWorkCard[], changes: Partial<Catalog> = {}): Catalog => ({
  featured: null,
  rails: [],
  works,
  query: '',
  genres: [],
  tags: [],
  total: works.length,
  nextOffset: null,
  editorPick: '',
  ...changes,
})

let person: Partial<VordaState> = {}
const TABS = {
  '(consumer)/_layout': () => (
    <VordaTestProvider {...person}>
      <Tabs screenOptions={{ headerShown: false }} />
    </VordaTestProvider>
  ),
  '(consumer)/index': HomeScreen,
}
const openHome = (address = '/') => openPage(address, { pages: TABS })
const featured = (title: string) => screen.queryByLabelText(`Featured stories: ${title}`)

beforeEach(() => {
  person = {}
  // With a screen reader every shelf renders. Otherwise shelves need a layout, which tests don't have.
  jest.spyOn(screenReader, 'isOn').mockResolvedValue(true)
})
afterEach(async () => {
  jest.mocked(api).mockReset()
  await homeSnapshotFile.remove()
})

const lastVisit = (viewer: string | null) =>
  saveHomeSnapshot(
    homeSnapshotFile,
    { origin: publicConfig.apiOrigin ?? '', locale: 'en' },
    viewer,
    catalogOf([named('Yesterday')]),
  )
const mina = { id: 'mina' } as Viewer

test('shows the content of the last visit while loading or offline, and then the fresh content', async () => {
  await lastVisit('mina')
  person = { ready: false }
  const drawAgain = openHome()
  await waitFor(() => expect(featured('Yesterday')).toBeOnTheScreen())
  expect(api).not.toHaveBeenCalled()

  mockResponses({ '/api/catalog': new ClientError('NETWORK_ERROR', '', 0) })
  person = { uncertain: true }
  drawAgain()
  await screen.findByText('Try again')
  expect(featured('Yesterday')).toBeOnTheScreen()

  mockResponses({
    '/api/catalog': catalogOf([named('Today')]),
    '/api/me': { items: [], total: 0, nextOffset: null },
  })
  person = { viewer: mina }
  drawAgain()
  await waitFor(() => expect(featured('Today')).toBeOnTheScreen())
  await waitFor(async () => expect(await homeSnapshotFile.read()).toMatch(/"viewer":"mina".*"Today"/))
})

test('after an offline start, stores the loaded catalog once it is known who is signed in', async () => {
  mockResponses({ '/api/catalog': catalogOf([named('Today')]) })
  person = { uncertain: true }
  const drawAgain = openHome()
  await waitFor(() => expect(featured('Today')).toBeOnTheScreen())
  expect(await homeSnapshotFile.read()).toBeNull()
  person = {}
  drawAgain()
  await waitFor(async () => expect(await homeSnapshotFile.read()).toMatch('Today'))
})

test('"Try again" also reloads the sections that failed without a message', async () => {
  const catalog = catalogOf([withEpisode('Ferry'), named('Tide')], { editorPick: 'tide' })
  const place = { origin: publicConfig.apiOrigin ?? '', locale: 'en' }
  await saveHomeSnapshot(homeSnapshotFile, place, null, catalog)
  const away = new ClientError('NETWORK_ERROR', '', 0)
  mockResponses({ '/api/': away })
  openHome()
  const retry = await screen.findByText('Try again')
  await waitFor(() => expect(asked('/api/works/ferry')).toHaveLength(1))

  const clip = { id: 'c', title: 'Eleven seconds', thumbnailUrl: null, work: named('Ferry') }
  mockResponses({
    '/api/catalog': catalog,
    '/api/beta/clips': { items: [clip] },
    '/api/works/tide': workDetail(2),
    '/api/works/ferry': away,
  })
  fireEvent.press(retry)
  await screen.findByText('Play episode 1')
  await screen.findByText('Shorts')
})

test('after watching an episode, the hero and a shelf of the home page offer to continue it', async () => {
  const ferry = named('Ferry')
  const unfinished = (items: object[]) => ({ items, total: items.length, nextOffset: null })
  const answers = { '/api/catalog': catalogOf([ferry]), '/api/me/library-page': unfinished([]) }
  mockResponses(answers)
  person = { viewer: mina }
  openPage('/', { pages: { ...TABS, 'watch/[id]': () => null } })
  await waitFor(() => expect(featured('Ferry')).toBeOnTheScreen())

  act(() => router.push('/watch/e9'))
  mockResponses({ ...answers, '/api/me/library-page': unfinished([{ ...unfinishedEpisode, work: ferry }]) })
  afterWrite(loadClient, 'PUT', '/api/me/progress/e9')
  act(() => router.back())
  await screen.findByRole('button', { name: 'Ferry · Episode 9 · Continue watching' })
  await screen.findByRole('button', { name: 'Continue watching Ferry' })
})

test.each([
  ['another viewer', { viewer: mina }, {}, /Yesterday/],
  [
    'a viewer to whom the service refuses access',
    {},
    { '/api/catalog': new ClientError('NO', '', 403) },
    /^$/,
  ],
])('hides the content of the last visit from %s', async (_, known, answers, kept) => {
  await lastVisit(null)
  person = { ready: false }
  mockResponses(answers)
  const drawAgain = openHome()
  await waitFor(() => expect(featured('Yesterday')).toBeOnTheScreen())
  person = known
  drawAgain()
  await waitFor(() => expect(featured('Yesterday')).toBeNull())
  await waitFor(async () => expect((await homeSnapshotFile.read()) ?? '').toMatch(kept))
})

test("the back button returns from a keyword's series to all shelves, also on the second visit", async () => {
  mockResponses({ '/api/catalog': catalogOf([named('Rivals', ['혐관'])]) })
  openHome()
  for (let visits = 0; visits < 2; visits++) {
    fireEvent.press(await screen.findByLabelText('#Enemies to lovers · View all'))
    const chip = { name: '#Enemies to lovers', selected: true }
    expect(await screen.findByRole('button', chip)).toBeOnTheScreen()
    await act(async () => void pressBack())
    setTopPage('/?view=series')
  }
})

test('a keyword without works has no shelf, and the next shelf does not move above the shorts', async () => {
  const clip = { id: 'c', title: 'Eleven seconds', thumbnailUrl: null, work: named('Ferry') }
  mockResponses({
    '/api/catalog': catalogOf([named('Rivals', ['재회물', '청춘'])]),
    '/api/beta/clips': { items: [clip], nextCursor: null },
  })
  openHome()
  await screen.findByText('Shorts')
  const titles = screen.getAllByText(/^(#.+|Shorts)$/).map(({ props }) => [props.children].flat()[0])
  expect(titles).toEqual(['#Reunion', 'Shorts', '#Youth'])
  expect(screen.getAllByRole('button', { name: 'Rivals' })).toHaveLength(2)
})

test("hides the editors' pick when both the picked work and the newest work fail to load", async () => {
  mockResponses({
    '/api/catalog': catalogOf([withEpisode('Ferry')], { editorPick: 'gone' }),
    '/api/works/': new ClientError('WORK_NOT_FOUND', '', 404),
  })
  openHome()
  await waitFor(() => expect(asked('/api/works/')).toHaveLength(2))
  await waitFor(() => expect(screen.queryByText("PD's Pick")).not.toBeOnTheScreen())
  expect(asked('/api/works/').map(([path]) => path)).toEqual([
    '/api/works/gone?locale=en',
    '/api/works/ferry?locale=en',
  ])
})

test("the editors' pick offers to play its first episode", async () => {
  mockResponses({
    '/api/catalog': catalogOf([named('Ferry')], { editorPick: 'ferry' }),
    '/api/works/': workDetail(2),
  })
  openHome()
  expect(await screen.findByText('Play episode 1')).toBeOnTheScreen()
})

test('loads all shelves once, and again when the viewer pulls to refresh', async () => {
  mockResponses({
    '/api/catalog': catalogOf([named('Ferry')]),
    '/api/beta/clips': { items: [], nextCursor: null },
    '/api/me/library-page': { items: [unfinishedEpisode], total: 1, nextOffset: null },
  })
  person = { viewer: mina }
  openHome()
  const reads = ['/api/catalog', '/api/beta/clips', '/api/me/library-page']
  const counts = () => reads.map(path => asked(path).length)
  await waitFor(() => expect(counts()).toEqual([1, 1, 1]))
  const unfinishedCard = await screen.findByText(/^Episode 9/)
  const refreshControl = () => screen.UNSAFE_getByType(RefreshControl).props
  await act(async () => refreshControl().onRefresh())
  await waitFor(() => expect(counts()).toEqual([2, 2, 2]))
  // Fails if a placeholder has replaced the card meanwhile.
  expect(unfinishedCard).toBeOnTheScreen()
  // Neither the spinner at the top nor the placeholder of a shelf stays.
  await waitFor(() => {
    expect(refreshControl().refreshing).toBe(false)
    expect(screen.queryByRole('progressbar', { includeHiddenElements: true })).not.toBeOnTheScreen()
  })
})

test('the home page shows the newest episodes, the ranked series and a link to all shorts', async () => {
  const clip = { id: 'c', title: 'Eleven seconds', thumbnailUrl: null, work: named('Ferry') }
  mockResponses({
    '/api/catalog': catalogOf([withEpisode('Ferry'), named('Tide')]),
    '/api/beta/clips': { items: [clip], nextCursor: null },
  })
  openPage('/', { pages: { ...TABS, '(consumer)/clips': () => null, 'watch/[id]': () => null } })
  fireEvent.press(await screen.findByRole('button', { name: 'Ferry · Episode 1' }))
  expect(currentPath()).toBe('/watch/e')
  act(() => router.back())
  expect(screen.getByRole('button', { name: 'No. 2: Tide' })).toBeOnTheScreen()
  fireEvent.press(await screen.findByRole('link', { name: 'Shorts · View all' }))
  expect(currentPath()).toBe('/clips')
})

test('the tabs at the top switch between all shelves, the series and the channels', async () => {
  mockResponses({
    '/api/catalog': catalogOf([withEpisode('Ferry')]),
    '/api/beta/public-channels': { items: [], total: 0, nextOffset: null },
  })
  openHome()
  for (const [view, content] of [
    ['channels', 'All channels · 0'],
    ['series', 'EP.1 out'],
    ['all', /binge list/],
  ] as const) {
    fireEvent.press(screen.getByTestId(`home-${view}`))
    await screen.findByText(content)
    expect(screen.getByTestId(`home-${view}`)).toBeSelected()
  }
})

const scrollToEnd = () =>
  act(async () => {
    const [page] = screen.UNSAFE_getAllByType(ScrollView)
    page?.props.onScroll({
      nativeEvent: {
        contentOffset: { x: 0, y: 900 },
        layoutMeasurement: { width: 390, height: 800 },
        contentSize: { width: 390, height: 1800 },
      },
    })
  })

test('loads further pages for a new keyword even if a page for the previous keyword is still loading', async () => {
  const first = catalogOf([named('One')], { total: 50, nextOffset: 24, tags: ['느와르'] })
  jest
    .mocked(api)
    .mockImplementation(path => (/&offset=/.test(path) ? new Promise(() => {}) : Promise.resolve(first)))
  openHome('/?view=series')
  await screen.findByText('50 stories')
  await scrollToEnd()
  await waitFor(() => expect(asked('&offset=24')).toHaveLength(1))

  fireEvent.press(screen.getByText('#Noir'))
  await scrollToEnd()
  await waitFor(() => expect(asked('&offset=24')).toHaveLength(2))
  const [old, next] = asked('&offset=24')
  expect([old?.[1]?.signal?.aborted, next?.[0].includes('&tag=')]).toEqual([true, true])
})

test('the newest series need no request if the home page has already loaded all series', async () => {
  const popular = '/api/catalog?locale=en&includeHome=false&limit=24&sort=popular'
  mockResponses({ [popular]: catalogOf([named('Two')]), '/api/catalog': catalogOf([named('One')]) })
  openHome('/?view=series')
  await screen.findByText('Two')
  fireEvent.press(screen.getByLabelText('Sort: Popular'))
  fireEvent.press(screen.getByRole('radio', { name: 'Newest' }))
  expect(await screen.findByText('One')).toBeOnTheScreen()
  expect(asked('&sort=latest')).toHaveLength(0)
})

test('further series that failed to load appear after a retry', async () => {
  const first = catalogOf([named('One')], { total: 2, nextOffset: 24 })
  let second: Catalog | undefined
  jest.mocked(api).mockImplementation(async path => {
    if (!path.includes('&offset=')) return first
    if (!second) throw new ClientError('NETWORK_ERROR', '', 0)
    return second
  })
  openHome('/?view=series')
  await screen.findByText('2 stories')
  await scrollToEnd()
  const retry = await screen.findByText('Try again')
  second = catalogOf([named('Two')], { total: 2 })
  fireEvent.press(retry)
  await screen.findByText('Two')
  expect(screen.getByText('One')).toBeOnTheScreen()
})

test('keeps the previous results while another keyword loads, but removes them if that takes long', async () => {
  let reply = (_found: Catalog) => {}
  const first = catalogOf([named('One')], { tags: ['느와르'] })
  jest
    .mocked(api)
    .mockImplementation(path =>
      path.includes('&tag=') ? new Promise(resolve => (reply = resolve)) : Promise.resolve(first),
    )
  openHome('/?view=series')
  await screen.findByText('1 story')
  fireEvent.press(screen.getByText('#Noir'))
  // The number of works with the new keyword is not known yet.
  expect(screen.queryByText('1 story')).not.toBeOnTheScreen()
  await waitForElementToBeRemoved(() => screen.queryByText('One'))
  await act(async () => reply(catalogOf([named('Two'), named('Three')])))
  expect(await screen.findByText('2 stories')).toBeOnTheScreen()
})

test('a search in the series view can be changed, sorted and cleared', async () => {
  mockResponses({ '/api/catalog': catalogOf([named('One')], { total: 50, nextOffset: 24 }) })
  openHome('/?view=series&q=bell&genre=Drama')
  const field = await screen.findByLabelText('Search titles')
  await waitFor(() => expect(asked('&sort=popular&genre=Drama&q=bell')).toHaveLength(1))
  fireEvent.changeText(field, 'moon')
  fireEvent(field, 'submitEditing')
  await waitFor(() => expect(asked('&sort=popular&genre=Drama&q=moon')).toHaveLength(1))

  fireEvent.press(await screen.findByLabelText('Sort: Popular'))
  expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName('Popular')
  fireEvent.press(screen.getByRole('radio', { name: 'Newest' }))
  await waitFor(() => expect(asked('&sort=latest&genre=Drama&q=moon')).toHaveLength(1))
  await waitFor(() => expect(screen.queryByRole('radio')).not.toBeOnTheScreen())
  fireEvent.changeText(screen.getByLabelText('Search titles'), 'tide')
  fireEvent.press(screen.getByText('Search'))
  await waitFor(() => expect(asked('&sort=latest&genre=Drama&q=tide')).toHaveLength(1))
  fireEvent.press(screen.getByText('Clear filters'))
  await waitFor(() => expect(asked('&sort=').at(-1)?.[0]).toMatch(/&sort=latest$/))
})

test('finds the series with all selected keywords, and a second press on a keyword removes it', async () => {
  mockResponses({ '/api/catalog': catalogOf([]) })
  openHome('/?view=series')
  const keyword = (name: string) => screen.getByRole('button', { name })
  const lastTag = () => new URL(asked('&tag=').at(-1)?.[0] ?? '', 'http://service').searchParams.get('tag')
  fireEvent.press(await screen.findByRole('button', { name: '#Noir' }))
  fireEvent.press(keyword('#Living together'))
  await waitFor(() => expect(lastTag()).toBe('느와르,동거'))
  expect(await screen.findByText('No stories with these keywords yet.')).toBeOnTheScreen()
  fireEvent.press(keyword('#Noir'))
  await waitFor(() => expect(lastTag()).toBe('동거'))
  expect(keyword('#Noir')).not.toBeSelected()
})

test('"Clear filters" removes the selected keywords', async () => {
  mockResponses({ '/api/catalog': catalogOf([named('One')], { tags: ['느와르'] }) })
  openHome('/?view=series')
  fireEvent.press(await screen.findByText('#Noir'))
  fireEvent.press(screen.getByText('Clear filters'))
  expect(screen.queryByText('Clear filters')).not.toBeOnTheScreen()
})

const channel = (name: string, workCount: number): PublicChannelCard => ({
  id: name,
  slug: name,
  name,
  workCount,
  bio: '',
  imageUrl: null,
  followed: false,
  bannerUrl: null,
  followerCount: 1,
  episodeCount: 0,
})

test('channels without series are hidden, and don\'t make the button "Refresh channels" appear', async () => {
  const announce = jest.spyOn(screenReader, 'announce')
  const pages = [
    { items: [channel('Moonwell', 2)], total: 2, nextOffset: 20 },
    { items: [channel('Empty', 0)], total: 2, nextOffset: null },
  ]
  let failures = 1
  jest.mocked(api).mockImplementation(async path => {
    if (path.startsWith('/api/catalog')) return catalogOf([])
    if (failures-- > 0) throw new ClientError('NETWORK_ERROR', '', 0)
    return pages[path.includes('offset=20') ? 1 : 0]
  })
  openPage('/?view=channels', { pages: { ...TABS, channels: () => null } })
  fireEvent.press(await screen.findByText('Try again'))
  fireEvent.press(await screen.findByText('More channels'))
  await waitFor(() => expect(announce).toHaveBeenCalledWith('Showing 1 of 2 channels'))
  expect(screen.getByText('Moonwell')).toBeOnTheScreen()
  expect([screen.queryByText('Empty'), screen.queryByText('Refresh channels')]).toEqual([null, null])

  fireEvent.press(screen.getByRole('radio', { name: 'Newest channels' }))
  await waitFor(() => expect(asked('sort=NEWEST')).not.toHaveLength(0))
  fireEvent.press(screen.getByRole('link', { name: 'Search channels' }))
  expect(currentPath()).toBe('/channels?sort=NEWEST')
})
