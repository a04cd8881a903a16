import { fireEvent, screen } from '@testing-library/react-native'
import { ClientError } from '@/client/http/ClientError'
import type { CommunityComment } from '@/contract/comments'
import type { Viewer } from '@/contract/viewer'
import { errorMessage } from '@/copy/errorMessage'
import { answer, openPage } from '@/design/fixtures/openPage'
import { Comments } from './Comments'

jest.mock('@/client/api')

const viewer = { id: 'mina', name: 'Mina', email: 'mina@vorda.example', emailVerified: true } as Viewer

const posted = {
  id: 'c1',
  parentId: null,
  author: { id: 'mina', name: 'Mina' },
  body: 'Once',
  state: 'PUBLIC',
  createdAt: '2026-12-01T00:00:00Z',
  thanksCoins: null,
  likeCount: 0,
  replyCount: 0,
} as CommunityComment

test('a comment whose answer was lost and that the service had counted is counted once', async () => {
  const List = () => <Comments thread={{ kind: 'EPISODE', id: 'e1' }} />
  const page = (total: number) => ({ items: [], total, nextOffset: null })
  openPage('/', { pages: { index: List }, viewer, answers: { '/api/beta/episodes/e1/comments?': page(7) } })
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'Once')
  answer({ '/api/beta/episodes/e1/comments': new ClientError('NETWORK', '', 0) })
  fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  await screen.findByRole('alert')
  answer({ '/api/beta/episodes/e1/comments': posted })
  fireEvent.press(screen.getByRole('button', { name: 'Comment', disabled: false }))
  await screen.findByText('Once')
  expect(screen.getByText(/Comments/)).toHaveTextContent('Comments  7')
})

test('a spoiler that does not come leaves the comments and the field, and comes at the next tap', async () => {
  const List = () => <Comments thread={{ kind: 'EPISODE', id: 'e1' }} />
  const hidden = { ...posted, id: 'c2', body: null, spoilerHidden: true }
  const page = (...items: object[]) => ({
    '/api/beta/episodes/e1/comments?': { items, total: 2, nextOffset: null },
  })
  openPage('/', { pages: { index: List }, viewer, answers: page(posted, hidden) })
  await screen.findByTestId('comment-field')
  const lost = new ClientError('NETWORK_ERROR', 'Offline', 0)
  answer({ '/api/beta/episodes/e1/comments?': lost })
  fireEvent.press(await screen.findByTestId('show-spoiler'))
  await screen.findByTestId('load-error')
  expect(screen.getAllByText(errorMessage(lost, 'en'))).toHaveLength(2)
  screen.getByText('Once')
  screen.getByTestId('comment-field')

  answer(page(posted, { ...hidden, body: 'They part.', spoilerHidden: false }))
  fireEvent.press(screen.getByTestId('show-spoiler'))
  expect(await screen.findByText('They part.')).toBeOnTheScreen()
})
