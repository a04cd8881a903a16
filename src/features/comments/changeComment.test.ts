import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { CommunityComment } from '@/contract/comments'
import { changeComment } from './changeComment'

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
  jest.mocked(api).mockImplementation(async () => {
    if (found instanceof ClientError) throw found
    return found
  })
  const changed = changeComment({
    id: 'c1',
    expectedViewer: 'v',
    send: () => Promise.reject(failure),
    done: comment => comment?.body === 'new',
  })
  expect(
    await changed.then(
      () => 'made',
      reason => (reason === failure ? 'failed' : reason),
    ),
  ).toBe(outcome)
})
