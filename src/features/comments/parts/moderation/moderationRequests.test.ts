import { answer } from '@/design/fixtures/openPage'
import { ClientError } from '@/client/http/ClientError'
import { moderate, type ModerationChoice } from './moderationRequests'

jest.mock('@/client/api')

const failed = (status: number) => new ClientError('FAILED', '', status)
const blocked = (...ids: string[]) => ({ items: ids.map(id => ({ id, name: id })), nextOffset: null })

const remove: ModerationChoice = { intent: 'delete', commentId: 'c1', thanks: false }
const block: ModerationChoice = { intent: 'block', commentId: 'c1', channelId: 'l', userId: 'jun' }
const unblock: ModerationChoice = { intent: 'unblock', channelId: 'l', userId: 'jun' }

test.each([
  ['a comment that is gone already', remove, failed(404), failed(404), 'done'],
  ['a comment that was deleted without an answer', remove, failed(0), { state: 'DELETED' }, 'done'],
  ['a comment that still stands', remove, failed(503), { state: 'PUBLIC' }, 'failed'],
  ['somebody who was blocked without an answer', block, failed(0), blocked('ha', 'jun'), 'done'],
  ['somebody who was not blocked', block, failed(0), blocked('ha'), 'failed'],
  ['somebody who was unblocked before', unblock, failed(404), blocked('ha'), 'done'],
])('%s', async (_name, choice, failure, held, outcome) => {
  answer({
    '/channel-moderation': failure,
    '/channel-block': failure,
    '/comment-blocks/jun': failure,
    '/comment-blocks': held,
    '/api/beta/comments/c1': held,
  })
  const moderated = moderate(choice, 'mina').then(
    () => 'done',
    () => 'failed',
  )
  expect(await moderated).toBe(outcome)
})
