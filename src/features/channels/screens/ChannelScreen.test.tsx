import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import { ClientError } from '@/client/http/ClientError'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { Artwork } from '@/design/artwork/Artwork'
import { asked, mockResponses, openPage, currentPath } from '@/design/fixtures/openPage'
import { MyChannelProvider } from '@/features/account/MyChannelProvider'
import { workDetail } from '@/features/catalog/fixtures/workDetail'
import { openedUrls } from '@/platform/links/fake'
import { sharedTexts } from '@/platform/share/fake'
import { ChannelScreen } from './ChannelScreen'
import { PostScreen } from './PostScreen'

jest.mock('@/client/api')
afterEach(() => void sharedTexts.splice(0))

function Channel() {
  const { slug, tab } = useLocalSearchParams<{ slug: string; tab?: string }>()
  return (
    <MyChannelProvider>
      <ChannelScreen slug={slug} feed={tab === 'feed'} />
    </MyChannelProvider>
  )
}

const { creator, work } = workDetail(1)
const works = Array.from({ length: 7 }, (_, place) => ({
  ...work,
  id: `w${place}`,
  slug: `w${place}`,
  title: `Tale ${place}`,
}))
const channel = {
  ...creator,
  works: works.slice(0, 6),
  workCount: 7,
  links: [],
  followerCount: 3,
  episodeCount: 9,
}
const post = { id: 'p1', title: 'How we began', body: 'In a cellar.', createdAt: '2026-12-01T00:00:00Z' }

async function openTab(name: string) {
  fireEvent.press(await within(screen.getByTestId('channel-screen')).findByRole('tab', { name }))
  await screen.findByRole('tab', { name, selected: true })
}

test("a guest who signs in from the tab with the channel's posts returns to that tab", async () => {
  openPage('/creator/moonwell?tab=feed', {
    pages: { 'creator/[slug]': Channel, 'sign-in': () => null },
    config: { workPosts: true } as PublicConfig,
    answers: {
      '/api/creators/moonwell': channel,
      '/public-posts': { items: [post], total: 1, nextOffset: null },
      '/api/catalog': { works, total: 7, nextOffset: null },
    },
  })
  await screen.findByText('How we began')
  fireEvent.press(screen.getByRole('button', { name: /like/i }))
  expect(currentPath()).toBe(`/sign-in?returnTo=${encodeURIComponent('/creator/moonwell?tab=feed')}`)
  act(() => router.back())

  await openTab('Home')
  fireEvent.press(await screen.findByText('View all series'))
  expect(await screen.findByText('Tale 6')).toBeOnTheScreen()
})

test('the channel page can share the channel, open its latest episode and list all its shorts', async () => {
  const at = '2026-12-01T00:00:00Z'
  const latestEpisode = { id: 'e9', number: 9, title: 'High water', thumbnailUrl: '', durationSeconds: 9, at }
  const clips = Array.from({ length: 6 }, (_, place) => ({ id: `v${place}`, title: `Short ${place}` }))
  openPage('/creator/moonwell', {
    pages: { 'creator/[slug]': Channel, 'watch/[id]': () => null },
    answers: {
      '/api/creators/moonwell': channel,
      '/api/catalog': { works: [{ ...work, latestEpisode }], total: 1, nextOffset: null },
      '/videos': { items: clips, nextOffset: null },
    },
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Share channel' }))
  expect(screen.queryByText('We can’t find this channel')).not.toBeOnTheScreen()
  await waitFor(() =>
    expect(sharedTexts).toEqual([expect.stringMatching(/^https?:\/\/[^/]+\/creator\/moonwell$/)]),
  )
  fireEvent.press(await screen.findByText('High water'))
  expect(currentPath()).toBe('/watch/e9')
  act(() => router.back())
  await screen.findByRole('button', { name: 'Short 0' })
  fireEvent.press(await screen.findByText('View all shorts'))
  expect(await screen.findByRole('button', { name: 'Short 5' })).toBeOnTheScreen()
})

test('the channel page opens the featured series, and plays its first episode', async () => {
  openPage('/creator/moonwell', {
    pages: { 'creator/[slug]': Channel, 'watch/[id]': () => null, 'work/[slug]': () => null },
    answers: {
      '/api/creators/moonwell': { ...channel, featuredWorkId: 'w3' },
      '/api/works/w3': workDetail(1),
    },
  })
  const featured = within(await screen.findByLabelText('Featured series'))
  featured.getByText('Tale 3')
  fireEvent.press(await featured.findByText('Play episode 1'))
  expect(currentPath()).toBe('/watch/e1')
  act(() => router.back())
  fireEvent.press(featured.UNSAFE_getByType(Artwork))
  expect(currentPath()).toBe('/work/w3')
})

test('the tabs of a channel load more series and shorts', async () => {
  const clips = (title: string, nextOffset: number | null) => ({ items: [{ id: title, title }], nextOffset })
  openPage('/creator/moonwell', {
    pages: { 'creator/[slug]': Channel },
    answers: {
      '/api/creators/moonwell': channel,
      '/api/catalog?channelId=c1&limit=20&offset=6': { works: works.slice(6), total: 7, nextOffset: null },
      '/api/catalog': { works: works.slice(0, 6), total: 7, nextOffset: 6 },
      '/api/beta/channels/c1/videos?offset=1': clips('The bell', null),
      '/videos': clips('The pier', 1),
    },
  })
  await openTab('Series')
  fireEvent.press(await screen.findByText('More series'))
  await screen.findByText('Tale 6')
  await openTab('Shorts')
  fireEvent.press(await screen.findByText('More shorts'))
  expect(await screen.findByRole('button', { name: 'The bell' })).toBeOnTheScreen()
})

test('the tabs of a new channel say that it has published nothing yet', async () => {
  openPage('/creator/moonwell', {
    pages: { 'creator/[slug]': Channel },
    answers: {
      '/api/creators/moonwell': { ...channel, works: [], workCount: 0 },
      '/api/catalog': { works: [], total: 0, nextOffset: null },
      '/videos': { items: [], nextOffset: null },
      '/public-posts': { items: [], total: 0, nextOffset: null },
    },
  })
  for (const [name, text] of [
    ['Series', 'Moonwell has not published a series yet.'],
    ['Shorts', 'Moonwell has not published a short yet.'],
    ['Home', 'Moonwell has not published a series yet.'],
    ['Feed', 'Moonwell hasn’t posted anything yet.'],
  ] as const) {
    await openTab(name)
    expect(await screen.findByText(text)).toBeOnTheScreen()
  }
})

test("a viewer can share and like a channel's post, and the list also shows a like from the page of the post", async () => {
  const liked = { ...post, liked: true, likeCount: 3, coinPrice: 30, purchased: true }
  openPage('/creator/moonwell?tab=feed', {
    pages: { 'creator/[slug]': Channel, 'post/[id]': () => <PostScreen id="p1" /> },
    viewer: { id: 'mina', name: 'Mina' } as Viewer,
    config: { workPosts: true } as PublicConfig,
    answers: {
      '/api/creators/moonwell': channel,
      '/public-posts': { items: [liked], total: 1, nextOffset: null },
      '/p1/like': { liked: false, likeCount: 2 },
    },
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Unlike · 3' }))
  await screen.findByRole('button', { name: 'Like · 2' })
  expect(asked('/p1/like').map(([, call]) => call?.body)).toEqual([{ liked: false }])
  expect(screen.queryByText(/to keep reading/)).not.toBeOnTheScreen()

  fireEvent.press(screen.getByRole('button', { name: 'Share' }))
  await waitFor(() => expect(sharedTexts).toEqual([expect.stringMatching(/\/posts\/p1$/)]))

  mockResponses({
    '/p1/public': { ...liked, liked: false, likeCount: 2 },
    '/p1/like': { liked: true, likeCount: 3 },
  })
  fireEvent.press(screen.getByText('In a cellar.'))
  expect(currentPath()).toBe('/post/p1')
  fireEvent.press(await screen.findByTestId('post-like'))
  await screen.findByRole('button', { name: 'Unlike · 3' })
  act(() => router.back())
  expect(await screen.findByRole('button', { name: 'Unlike · 3' })).toBeOnTheScreen()
})

test("a channel's information shows its description, opens its links and closes again", async () => {
  const links = [{ label: 'Diary', url: 'https://moonwell.example/diary' }]
  openPage('/creator/moonwell', {
    pages: { 'creator/[slug]': Channel },
    answers: { '/api/creators/moonwell': { ...channel, bio: 'Dramas from the harbour', links } },
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Channel info More' }))
  await screen.findByText('Dramas from the harbour')
  fireEvent.press(screen.getByRole('link', { name: 'Diary' }))
  expect(openedUrls).toEqual(['https://moonwell.example/diary'])
  fireEvent.press(within(screen.getByTestId('channel-about')).getByRole('button', { name: 'Close' }))
  await waitFor(() => expect(screen.queryByText('Dramas from the harbour')).not.toBeOnTheScreen())
})

test('a link to a deleted channel leads to the other channels', async () => {
  openPage('/creator/moonwell', {
    pages: { 'creator/[slug]': Channel, channels: () => null },
    answers: { '/api/creators/moonwell': new ClientError('CHANNEL_NOT_FOUND', 'Gone', 404) },
  })
  fireEvent.press(await screen.findByText('Explore channels'))
  expect(currentPath()).toBe('/channels')
})

test('shows the new name after the owner has renamed the channel', async () => {
  const answers = (name: string) => ({
    '/api/creators/moonwell': { ...channel, name },
    '/studio/entry': { channelId: creator.id },
    '/api/beta/channels/c1': { id: creator.id, name, handle: 'moonwell', bio: '', links: [] },
    '/api/beta/channels': [{ id: creator.id, name, role: 'OWNER', imageUrl: null }],
  })
  openPage('/creator/moonwell', {
    pages: { 'creator/[slug]': Channel },
    viewer: { id: 'mina', name: 'Mina' } as Viewer,
    answers: answers('Moonwell'),
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Edit profile' }))
  fireEvent.changeText(await screen.findByTestId('profile-name-input'), 'Moonwell Films')
  mockResponses(answers('Moonwell Films'))
  fireEvent.press(screen.getByTestId('profile-save'))
  expect(await screen.findByRole('header', { name: 'Moonwell Films' })).toBeOnTheScreen()
})
