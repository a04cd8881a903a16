import { fireEvent, screen } from '@testing-library/react-native'
import { currentPath, openPage } from '@/design/fixtures/openPage'
import { EpisodePosts } from './EpisodePosts'

jest.mock('@/client/api')

test('an episode shows three of its posts with their prices, and the others after a press', () => {
  const posts = [1, 2, 3, 4, 5].map(number => ({
    id: `p${number}`,
    title: `Letter ${number}`,
    body: '',
    coinPrice: 10 * number,
    createdAt: '2026-12-01T00:00:00Z',
  }))
  openPage('/', { pages: { index: () => <EpisodePosts posts={posts} />, 'post/[id]': () => null } })
  expect(screen.getAllByText(/^Letter/)).toHaveLength(3)
  expect(screen.getByText('30')).toBeOnTheScreen()
  fireEvent.press(screen.getByText('2 more posts'))
  fireEvent.press(screen.getByText('Letter 5'))
  expect(currentPath()).toBe('/post/p5')
})
