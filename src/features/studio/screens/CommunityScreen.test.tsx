import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import { mockResponses, openPage } from '@/design/fixtures/openPage'
import { answerDialogs, asked } from '@/platform/dialogs/fake'
import { StudioContext } from '../useStudio'
import { CommunityScreen } from './CommunityScreen'

jest.mock('@/client/api')
jest.mock('@/platform/dialogs', () => jest.requireActual('@/platform/dialogs/fake'))

const comment = (id: string, spoilerHidden: boolean) => ({
  id,
  parentId: null,
  postId: null,
  episodeId: 'e1',
  videoId: null,
  creatorId: null,
  author: { id: `by ${id}`, name: 'Mina', deleted: false },
  state: 'PUBLIC',
  body: spoilerHidden ? null : `Text ${id}`,
  spoilerHidden,
  createdAt: '2026-09-20T12:00:00Z',
  likeCount: 0,
  creatorHeart: false,
  thanksCoins: null,
  isOwn: false,
})

const channel = { id: 'c1', name: 'Socks', handle: 'socks', imageUrl: null, role: 'OWNER' } as Channel

const Community = () => (
  <StudioContext value={{ channel, reload: async () => {} }}>
    <CommunityScreen />
  </StudioContext>
)

test('keeps an unsent reply while a spoiler is revealed, and asks before the next page of comments replaces it', async () => {
  let arrive = () => {}
  const arrival = new Promise<void>(resolve => (arrive = resolve))
  jest.mocked(api).mockImplementation(async path => {
    const revealed = path.includes('revealIds')
    if (revealed) await arrival
    return { items: [comment('one', false), comment('two', !revealed)], total: 40, nextOffset: 20 }
  })
  openPage('/', { pages: { index: Community } })

  fireEvent.press(await screen.findByTestId('comment-reply-one'))
  fireEvent.changeText(screen.getByTestId('comment-body-one'), 'Thank')
  fireEvent.press(screen.getByText('Show spoiler'))
  expect(screen.getByTestId('comment-body-one')).toHaveProp('value', 'Thank')
  arrive()
  await screen.findByText('Text two')
  expect(screen.getByTestId('comment-body-one')).toHaveProp('value', 'Thank')

  answerDialogs(0)
  fireEvent.press(screen.getByText('Next'))
  await waitFor(() => expect(asked).toHaveLength(1))
  expect(screen.getByTestId('comment-body-one')).toHaveProp('value', 'Thank')
  expect(jest.mocked(api).mock.lastCall?.[0]).toContain('offset=0')

  answerDialogs(1)
  fireEvent.press(screen.getByText('Next'))
  await waitFor(() => expect(jest.mocked(api).mock.lastCall?.[0]).toContain('offset=20'))
})

test('posts a reply below its comment, in the name of the channel', async () => {
  mockResponses({ '/comments': { items: [comment('one', false)], total: 1, nextOffset: null } })
  openPage('/', { pages: { index: Community }, viewer: { id: 'mina' } as Viewer })
  fireEvent.press(await screen.findByTestId('comment-reply-one'))
  fireEvent.changeText(screen.getByTestId('comment-body-one'), 'Thank you')
  fireEvent.press(screen.getByTestId('comment-send-one'))
  const reply = { body: 'Thank you', parentId: 'one', asCreator: true }
  await waitFor(() =>
    expect(api).toHaveBeenCalledWith(
      '/api/beta/episodes/e1/comments',
      expect.objectContaining({ body: expect.objectContaining(reply) }),
    ),
  )
})

test.each([
  ['comment-heart-one', { creatorHeart: true }, 'Remove creator heart'],
  ['comment-moderate-one', { state: 'HIDDEN' }, 'Restore comment'],
])('pressing %s saves %j, even if the first response is lost', async (button, change, afterwards) => {
  let held = comment('one', false)
  let sent = 0
  jest.mocked(api).mockImplementation(async (_path, { method } = {}) => {
    if (!method) return { items: [held], total: 1, nextOffset: null }
    held = { ...held, ...change }
    if ((sent += 1) === 1) throw new ClientError('NETWORK_ERROR', '', 0)
    return change
  })
  openPage('/', { pages: { index: Community } })

  fireEvent.press(await screen.findByTestId(button))
  await screen.findByText(afterwards)
  expect(screen.queryByRole('alert')).toBeNull()
})

test('keeps a reply after a lost response, and sends it again with the same idempotency key', async () => {
  const keys: unknown[] = []
  let isServiceThere = false
  jest.mocked(api).mockImplementation(async (_path, { method, body } = {}) => {
    if (!method) return { items: [comment('one', false)], total: 1, nextOffset: null }
    keys.push((body as { idempotencyKey: string }).idempotencyKey)
    if (!isServiceThere) throw new ClientError('NETWORK_ERROR', '', 0)
    return comment('two', false)
  })
  openPage('/', { pages: { index: Community }, viewer: { id: 'jun' } as Viewer })
  async function reply() {
    fireEvent.press(await screen.findByTestId('comment-reply-one'))
    fireEvent.changeText(screen.getByTestId('comment-body-one'), 'We film at night.')
    fireEvent.press(screen.getByTestId('comment-send-one'))
  }

  await reply()
  await screen.findByTestId('studio-error')
  expect(screen.getByTestId('comment-body-one')).toHaveProp('value', 'We film at night.')
  isServiceThere = true
  fireEvent.press(screen.getByTestId('comment-send-one'))
  await waitFor(() => expect(screen.queryByTestId('comment-body-one')).not.toBeOnTheScreen())
  expect(new Set(keys).size).toBe(1)
  await reply()
  await waitFor(() => expect(new Set(keys).size).toBe(2))
})
