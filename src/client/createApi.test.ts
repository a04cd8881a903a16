import { RequestScope } from '@/rules/session/RequestScope'
import { createApi } from './createApi'
import type { ApiCallOptions } from './http/createApiClient'
import { ClientError } from './http/ClientError'

function openApi(answer: (options?: ApiCallOptions) => unknown, contextId: string | null = null) {
  jest.useFakeTimers()
  const scope = new RequestScope()
  const reportSessionChange = jest.fn()
  scope.switchViewer('mina')
  const call = jest.fn(async (_path: string, options?: ApiCallOptions) => answer(options) as never)
  const reports = { reportSessionChange, reportServiceAnswer: () => {} }
  const api = createApi({ call, scope, contextId: () => contextId, ...reports })
  return { api, call, scope, reportSessionChange }
}

test('a call fails when the viewer changes before its response arrives', async () => {
  const { api, scope } = openApi(() => scope.switchViewer('jun'))
  const options = { method: 'POST', body: {}, expectedViewer: 'mina' }
  await expect(api('/api/beta/purchases', options)).rejects.toMatchObject({
    code: 'SESSION_CHANGED',
    status: 409,
  })
})

test('a read that is refused because the viewer has changed fails only after the app knows the new viewer', async () => {
  const refused = new ClientError('SESSION_CHANGED', 'No.', 409)
  const { api, scope } = openApi(() => Promise.reject(refused))
  const events: unknown[] = []
  const read = api('/api/beta/wallet', { expectedViewer: 'mina' }).catch(reason => events.push(reason))
  await jest.advanceTimersByTimeAsync(1)
  events.push('somebody else')
  scope.switchViewer(null)
  await read
  expect(events).toEqual(['somebody else', refused])
})

test('a refused call reports that the session has changed, but not if the app already knows the new session', async () => {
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

test('only a store purchase is sent with the id of the campaign that led to it', async () => {
  const { api, call } = openApi(() => ({}), 'campaign')
  const body = { packId: 'p1' }
  await api('/api/beta/store-purchases', { method: 'POST', body })
  await api('/api/beta/purchases', { method: 'POST', body })
  expect(call.mock.calls.map(([, options]) => options?.body)).toEqual([
    { ...body, mmpContextId: 'campaign' },
    body,
  ])
})
