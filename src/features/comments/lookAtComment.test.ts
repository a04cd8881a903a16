import { api } from '@/client/api'
import { ask } from '@/client/ask'
import { ClientError } from '@/client/http/ClientError'
import type { CommunityComment } from '@/contract/comments'
import { lookAtComment } from './lookAtComment'

jest.mock('@/client/api')

const failed = (status: number) => new ClientError('FAILED', '', status)
const held = (body: string) => ({ id: 'c1', body }) as CommunityComment

test.each([
  ['its answer was lost', failed(0), held('new'), 'made'],
  ['it is repeated after a lost answer', failed(409), held('new'), 'made'],
  ['it never arrived', failed(0), held('old'), 'failed'],
  ['nobody can be reached', failed(0), failed(0), 'failed'],
  ['somebody else has changed the comment', failed(409), held('other'), 'failed'],
  ['the comment is gone', failed(404), failed(404), 'failed'],
])('a change, when %s', async (_when, failure, found, outcome) => {
  jest.mocked(api).mockImplementation(async (_path, call) => {
    const answer = call?.method ? failure : found
    if (answer instanceof ClientError) throw answer
    return answer
  })
  const changed = ask<'editComment'>('/api/beta/comments/c1', {
    method: 'PATCH',
    body: { body: 'new', spoiler: false, expectedVersion: 1 },
    ifLost: lookAtComment('c1', 'v', comment => (comment?.body === 'new' ? comment : null)),
  })
  expect(
    await changed.then(
      () => 'made',
      reason => (reason === failure ? 'failed' : reason),
    ),
  ).toBe(outcome)
})
