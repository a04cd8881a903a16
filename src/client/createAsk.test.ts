import { QueryObserver } from '@tanstack/react-query'
import { vordaEndpoints } from '@/contract/endpoints'
import { createAsk } from './createAsk'
import { ClientError } from './http/ClientError'
import type { ApiCall, ApiCallOptions } from './http/createApiClient'
import { loadClient } from './load/loadClient'
import { loadKey } from './load/loadKey'
import { retryQueue } from './retryQueue'

test('a POST or PUT without a `method` is sent with the method of its operation', async () => {
  const sent: string[] = []
  const ask = createAsk((async (path: string, { method }: ApiCallOptions) => {
    sent.push(`${method} ${path}`)
  }) as ApiCall)
  const writes = vordaEndpoints.filter(({ method, request }) => request && /^(POST|PUT)$/.test(method))
  const address = (path: string) => path.replace(/:\w+/g, 'one') as '/api/views'
  for (const { path } of writes)
    await ask<'recordView'>(address(path), { body: { kind: 'none' } as never, ifLost: 'fail' })
  expect(sent).toEqual(writes.map(({ method, path }) => `${method} ${address(path)}`))
})

const lost = new ClientError('NETWORK_ERROR', 'Lost.', 0)

test('when the response to a write is lost, the affected data is reloaded until the service responds', async () => {
  jest.useFakeTimers()
  const service = { isAway: false, isFollowed: false }
  const reads: string[] = []
  const ask = createAsk((async (path: string, { method }: ApiCallOptions) => {
    if (method !== 'GET') service.isFollowed = service.isAway = true
    else reads.push(path)
    if (service.isAway) throw lost
    return service.isFollowed
  }) as ApiCall)
  const show = (path: '/api/me' | '/api/creators/lantern-row') => {
    const queryKey = loadKey(path, 'mina', 'en')
    const queryFn = () => ask<'viewer' | 'creator'>(path, { method: 'GET' } as object)
    return new QueryObserver(loadClient, { queryKey, queryFn }).subscribe(() => {})
  }
  const stops = [show('/api/me'), show('/api/creators/lantern-row')]
  await jest.advanceTimersByTimeAsync(5)
  reads.length = 0
  retryQueue.resume()

  const follow = { body: { followed: true }, ifLost: 'sendAgain' } as const
  await expect(ask<'followCreator'>('/api/me/follows/c1', follow)).rejects.toBe(lost)
  await jest.advanceTimersByTimeAsync(5000)
  service.isAway = false
  await jest.advanceTimersByTimeAsync(60_000)
  expect(reads).toEqual(Array(2).fill('/api/creators/lantern-row'))
  expect(loadClient.getQueryData(loadKey('/api/creators/lantern-row', 'mina', 'en'))).toBe(true)
  stops.forEach(stop => stop())
  jest.useRealTimers()
})

test('discards the cached balance after a top-up whose response was lost, even if the top-up turns out to have succeeded', async () => {
  const ask = createAsk(async () => {
    throw lost
  })
  const wallet = loadKey('/api/beta/wallet', 'mina', 'en')
  const body = { packId: 'p', idempotencyKey: 'k' }
  for (const ifLost of ['sendAgain', async () => 'held'] as const) {
    loadClient.setQueryData(wallet, 120)
    await ask<'createTopUp', string>('/api/beta/top-ups', { body, ifLost }).catch(() => {})
    expect(loadClient.getQueryData(wallet)).toBeUndefined()
  }
})

// Never called. The type check fails if TypeScript accepts one of these calls.
void async function refused(ask: ReturnType<typeof createAsk>) {
  // @ts-expect-error no operation is named
  await ask('/api/me')
  // @ts-expect-error the address is misspelled
  await ask<'blockedUsers'>('/api/beta/blokcs?offset=1')
  // @ts-expect-error the body is another operation's
  await ask<'setUserBlocked'>('/api/beta/users/mina/block', { body: { saved: true }, ifLost: 'sendAgain' })
  // @ts-expect-error `ifLost` is missing
  await ask<'setUserBlocked'>('/api/beta/users/mina/block', { body: { blocked: true } })
  // @ts-expect-error the address also supports DELETE, so the method is required
  await ask<'updateViewer'>('/api/me', { body: { locale: 'ko' }, ifLost: 'sendAgain' })
  const viewer = await ask<'viewer'>('/api/me')
  // @ts-expect-error the response has no such field
  return viewer?.nickname
}
