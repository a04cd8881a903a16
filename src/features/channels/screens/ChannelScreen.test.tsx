import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { mockResponses, openPage, currentPath } from '@/design/fixtures/openPage'
import { MyChannelProvider } from '@/features/account/MyChannelProvider'
import { workDetail } from '@/features/catalog/fixtures/workDetail'
import { sharedTexts } from '@/platform/share/fake'
import { ChannelScreen } from './ChannelScreen'

jest.mock('@/client/api')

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

  fireEvent.press(within(screen.getByTestId('channel-screen')).getByRole('tab', { name: 'Home' }))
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
  await waitFor(() =>
    expect(sharedTexts).toEqual([expect.stringMatching(/^https?:\/\/[^/]+\/creator\/moonwell$/)]),
  )
  fireEvent.press(await screen.findByText('High water'))
  expect(currentPath()).toBe('/watch/e9')
  act(() => router.back())
  fireEvent.press(await screen.findByText('View all shorts'))
  expect(await screen.findByRole('button', { name: 'Short 5' })).toBeOnTheScreen()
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
