import { api } from '@/client/api'
import { askAs } from '@/client/ask'
import { ClientError } from '@/client/http/ClientError'
import type { CommunityComment } from '@/contract/comments'
import { commentRequests } from './card/commentRequests'
import { sendModerationAction } from './moderation/moderationRequests'

jest.mock('@/client/api')

const failed = (status: number) => new ClientError('FAILED', '', status)
const lost = failed(0)
const held = (body: string, spoiler = true) => ({ body, spoiler, state: 'PUBLIC' }) as CommunityComment
const deleted = { state: 'DELETED' } as CommunityComment

const edit = (id: string) =>
  commentRequests(askAs('v'), id).edit({ body: 'new ', spoiler: true, expectedVersion: 1 })
const remove = (id: string) => commentRequests(askAs('v'), id).remove()
const moderated = (id: string) =>
  sendModerationAction(askAs('v'), { intent: 'delete', commentId: id, thanks: false })

// The third value of each row has two responses for each press of the button: the response to the change, and
// the response when the app then loads the comment to check the change.
test.each([
  ['an edit without a response succeeds when its text was saved', edit, [[lost, held('new')]], 'done'],
  ['a repeated edit succeeds when the first attempt was saved', edit, [[lost, lost], [failed(409), held('new')]], 'done'], // prettier-ignore
  ['an edit without a response fails when nothing was saved', edit, [[lost, held('old')]], 'failed'],
  [
    'an edit without a response fails when the spoiler mark was not saved',
    edit,
    [[lost, held('new', false)]],
    'failed',
  ],
  ['an edit fails when another edit was faster', edit, [[failed(409), held('new')]], 'failed'],
  ['a deletion without a response succeeds when the comment is gone', remove, [[lost, failed(404)]], 'done'],
  [
    'a deletion without a response fails when the comment is still there',
    remove,
    [[lost, held('old')]],
    'failed',
  ],
  [
    "a channel's deletion without a response succeeds when the comment is gone",
    moderated,
    [[lost, deleted]],
    'done',
  ],
  ["a channel's deletion fails when the service forbids it", moderated, [[failed(403), deleted]], 'failed'],
])('%s', async (name, write, presses, outcome) => {
  let end = ''
  for (const [answer, found] of presses) {
    jest.mocked(api).mockImplementation(async (_path, call) => {
      const response = call?.method ? answer : found
      if (response instanceof ClientError) throw response
      return response
    })
    end = await write(name).then(
      () => 'done',
      reason => (reason === answer ? 'failed' : String(reason)),
    )
  }
  expect(end).toBe(outcome)
})
