import { QueryObserver } from '@tanstack/react-query'
import { RequestScope } from '@/rules/session/RequestScope'
import { createApi } from './createApi'
import type { ApiCallOptions } from './http/createApiClient'
import { ClientError } from './http/ClientError'
import { createLoadClient } from './load/createLoadClient'
import { readLostAgain } from './load/readLostAgain'
import { sure } from './sure'

const WALLET = ['load', 'mina', 'en', '/api/beta/wallet']
const lost = new ClientError('NETWORK_ERROR', 'Lost.', 0)
const gone = new ClientError('NOT_FOUND', 'Gone.', 404)

function openApi(answer: (options?: ApiCallOptions) => unknown, contextId: string | null = null) {
  jest.useFakeTimers()
  const scope = new RequestScope()
  const cache = createLoadClient()
  const reportSessionChange = jest.fn()
  scope.switchViewer('mina')
  cache.setQueryData(WALLET, 120)
  const call = jest.fn(async (_path: string, options?: ApiCallOptions) => answer(options) as never)
  const reports = { reportSessionChange, reportServiceAnswer: () => {} }
  const api = createApi({ call, scope, cache, contextId: () => contextId, ...reports })
  return { api, call, scope, cache, reportSessionChange }
}

test('an answer for a viewer who has left meanwhile is dropped with all its effects', async () => {
  const { api, scope, cache } = openApi(() => scope.switchViewer('jun'))
  const options = { method: 'POST', body: {}, expectedViewer: 'mina' }
  await expect(api('/api/beta/purchases', options)).rejects.toMatchObject({
    code: 'SESSION_CHANGED',
    status: 409,
  })
  expect(cache.getQueryData(WALLET)).toBe(120)

  await api('/api/beta/purchases', { method: 'POST', body: {} })
  expect(cache.getQueryData(WALLET)).toBeUndefined()
})

test('a write that was done without an answer outdates the same reads once that is known, and coins at once', async () => {
  const { api, cache } = openApi(() => {
    throw lost
  })
  const send = (path: string) => () => api(path, { method: 'POST', body: {} })
  const save = send('/api/something/new')
  await expect(sure(save, async () => null)).rejects.toBe(lost)
  expect(cache.getQueryData(WALLET)).toBe(120)
  await sure(save, async () => 'saved')
  expect(cache.getQueryData(WALLET)).toBeUndefined()

  cache.setQueryData(WALLET, 120)
  await expect(sure(send('/api/beta/purchases'), 'sendAgain')).rejects.toBe(lost)
  expect(cache.getQueryData(WALLET)).toBeUndefined()
})

test.each([
  ['a follow without an answer', '/api/me/follows/c1', '/api/creators/lantern-row', lost],
  [
    'the like of a post without an answer',
    '/api/beta/channel-posts/p1/like',
    '/api/beta/channels/c1/public-posts?offset=0',
    lost,
  ],
  ['a check-in without an answer', '/api/beta/attendance/claims', '/api/beta/attendance', lost],
  ['an unblocking that was made before', '/api/beta/users/jun/block', '/api/beta/blocks?offset=0', gone],
])('what %s may have changed is read again with what was lost', async (_, write, read, failure) => {
  const service = { isAway: true, isDone: false }
  const { api, cache } = openApi(options => {
    if (options?.method === 'POST') {
      service.isDone = true
      throw failure
    }
    if (service.isAway) throw lost
    return service.isDone
  })
  const queryKey = ['load', 'mina', 'en', read]
  cache.setQueryData(queryKey, false)
  new QueryObserver(cache, { queryKey, queryFn: () => api(read), staleTime: Infinity }).subscribe(() => {})

  const send = () => api(write, { method: 'POST', body: {} })
  await expect(sure(send, () => api(read))).rejects.toBe(failure)
  await jest.advanceTimersByTimeAsync(1000)
  expect(cache.getQueryData(queryKey)).toBe(false)
  service.isAway = false
  readLostAgain(cache)
  await jest.advanceTimersByTimeAsync(1000)
  expect(cache.getQueryData(queryKey)).toBe(true)
})

test('a session change is reported once, by the call that finds it out', async () => {
  const { api, scope, reportSessionChange } = openApi(() => {
    throw new ClientError('SESSION_CHANGED', 'No.', 409)
  })
  const first = api('/api/beta/wallet')
  await expect(first).rejects.toThrow('No.')
  expect(reportSessionChange).toHaveBeenCalledTimes(1)

  const second = api('/api/beta/wallet')
  scope.switchViewer('jun')
  await expect(second).rejects.toThrow('No.')
  expect(reportSessionChange).toHaveBeenCalledTimes(1)
})

test('a store purchase names the campaign that led to it', async () => {
  const { api, call } = openApi(() => ({}), 'campaign')
  const body = { packId: 'p1' }
  await api('/api/beta/store-purchases', { method: 'POST', body })
  await api('/api/beta/purchases', { method: 'POST', body })
  expect(call.mock.calls.map(([, options]) => options?.body)).toEqual([
    { ...body, mmpContextId: 'campaign' },
    body,
  ])
})
