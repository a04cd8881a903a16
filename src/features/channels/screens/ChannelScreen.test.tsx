import { act, fireEvent, screen, within } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import type { PublicConfig } from '@/contract/viewer'
import { openPage, openPath } from '@/design/fixtures/openPage'
import { workDetail } from '@/features/catalog/fixtures/workDetail'
import { ChannelScreen } from './ChannelScreen'

jest.mock('@/client/api')

function Channel() {
  const { slug, tab } = useLocalSearchParams<{ slug: string; tab?: string }>()
  return <ChannelScreen slug={slug} feed={tab === 'feed'} />
}

const { creator, work } = workDetail(1)
const works = Array.from({ length: 7 }, (_, place) => ({
  ...work,
  id: `w${place}`,
  slug: `w${place}`,
  title: `Tale ${place}`,
}))
const post = { id: 'p1', title: 'How we began', body: 'In a cellar.', createdAt: '2026-12-01T00:00:00Z' }

test('a link to the news of a channel opens them, also after a sign-in; from its first page all its series are one press away', async () => {
  openPage('/creator/moonwell?tab=feed', {
    pages: { 'creator/[slug]': Channel, 'sign-in': () => null },
    config: { workPosts: true } as PublicConfig,
    answers: {
      '/api/creators/moonwell': {
        ...creator,
        works: works.slice(0, 6),
        workCount: 7,
        links: [],
        followerCount: 3,
        episodeCount: 9,
      },
      '/public-posts': { items: [post], total: 1, nextOffset: null },
      '/api/catalog': { works, total: 7, nextOffset: null },
    },
  })
  await screen.findByText('How we began')
  fireEvent.press(screen.getByRole('button', { name: /like/i }))
  expect(openPath()).toBe(`/sign-in?returnTo=${encodeURIComponent('/creator/moonwell?tab=feed')}`)
  act(() => router.back())

  fireEvent.press(within(screen.getByTestId('channel-screen')).getByRole('tab', { name: 'Home' }))
  fireEvent.press(await screen.findByText('View all series'))
  expect(await screen.findByText('Tale 6')).toBeOnTheScreen()
})
