import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { loadClient } from '@/client/load/loadClient'
import { mockResponses, openPage, currentPath } from '@/design/fixtures/openPage'
import { WorkCommunity } from './WorkCommunity'

jest.mock('@/client/api')

const comment = (id: string, episodeId: string) => ({
  id,
  episodeId,
  parentId: null,
  author: { id: 'jun', name: 'Jun' },
  body: `On ${episodeId}`,
  state: 'PUBLIC',
  createdAt: '2026-12-01T00:00:00Z',
  thanksCoins: null,
  likeCount: 0,
  replyCount: 0,
})

/**
 * Returns the responses for two lists: all comments on the work, and the comments on episode 2. Each of the
 * `episodes` has one comment.
 */
const answers = (episodes: readonly string[], sort = 'TOP') => {
  const page = (items: readonly string[]) => ({
    items: items.map(id => comment(`c-${id}`, id)),
    total: items.length,
    nextOffset: null,
    sources: episodes.map(episodeId => ({ episodeId, videoId: null, videoKind: null, count: 1 })),
  })
  const path = `/api/beta/works/w/public-comments?sort=${sort}&limit=20&offset=0`
  return {
    [`${path}&episodeId=e2`]: page(episodes.filter(id => id === 'e2')),
    [path]: page(episodes),
  }
}

const episodes = ['e1', 'e2', 'e3'].map((id, index) => ({ id, number: index + 1, title: '' }))
const Tab = () => (
  <WorkCommunity
    workId="w"
    workSlug="ferry"
    creator={{ id: 'l', name: 'Lantern Row', imageUrl: null }}
    episodes={episodes}
    specials={[]}
    shorts={[]}
    others={[]}
  />
)

test('shows all comments again when the last comment of the chosen episode is gone', async () => {
  openPage('/', { pages: { index: Tab, 'watch/[id]': () => null }, answers: answers(['e1', 'e2', 'e3']) })
  fireEvent.press(await screen.findByText('Episode 2'))
  await waitFor(() => expect(screen.queryByText('On e1')).not.toBeOnTheScreen())

  mockResponses(answers(['e1', 'e3']))
  await act(() => loadClient.refetchQueries({ type: 'active' }))
  await screen.findByText('On e1')
  screen.getByText('On e3')

  fireEvent.press(screen.getAllByTestId('comment-reply').at(-1)!)
  expect(currentPath()).toBe('/watch/e3?comment=c-e3')
})

test.each([
  ['its episode', () => screen.getByRole('link', { name: 'Episodes' })],
  ['the time of its scene', () => screen.getByLabelText('Jump to scene 0:42')],
])('a comment on a series opens in its episode when the viewer presses %s', async (_, find) => {
  const anchor = { mediaVersionId: 'm1', offsetSeconds: 42, available: true }
  const page = { items: [{ ...comment('c1', 'e1'), anchor }], total: 1, nextOffset: null, sources: [] }
  openPage('/', {
    pages: { index: Tab, 'watch/[id]': () => null },
    answers: { '/api/beta/works/w/public-comments?': page },
  })
  await screen.findByTestId('comment')
  fireEvent.press(find())
  expect(currentPath()).toBe('/watch/e1?comment=c1')
})

test('loads the newest comments when "Newest" is pressed', async () => {
  openPage('/', {
    pages: { index: Tab },
    answers: { ...answers(['e1']), ...answers(['e3', 'e1'], 'NEWEST') },
  })
  await screen.findByText('On e1')
  fireEvent.press(screen.getByText('Newest'))
  expect(await screen.findByText('On e3')).toBeOnTheScreen()
})
