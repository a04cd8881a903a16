import { vordaEndpoints } from '@/contract/endpoints'
import { createAsk } from './createAsk'
import type { ApiCall, ApiCallOptions } from './http/createApiClient'

test('a write that names no method is sent with that of its operation', async () => {
  const sent: string[] = []
  const ask = createAsk((async (path: string, { method }: ApiCallOptions) => {
    sent.push(`${method} ${path}`)
  }) as ApiCall)
  const writes = vordaEndpoints.filter(({ method, request }) => request && /^(POST|PUT)$/.test(method))
  const address = (path: string) => path.replace(/:\w+/g, 'one') as '/api/views'
  for (const { path } of writes)
    await ask<'recordView'>(address(path), { body: { kind: 'none' } as never, ifLost: 'nobodyWaits' })
  expect(sent).toEqual(writes.map(({ method, path }) => `${method} ${address(path)}`))
})

/** Never run: the type check fails when one of these is taken. */
void async function refused(ask: ReturnType<typeof createAsk>) {
  // @ts-expect-error no operation is named
  await ask('/api/me')
  // @ts-expect-error the address has a slip
  await ask<'blockedUsers'>('/api/beta/blokcs?offset=1')
  // @ts-expect-error the body is another operation's
  await ask<'setUserBlocked'>('/api/beta/users/mina/block', { body: { saved: true }, ifLost: 'sendAgain' })
  // @ts-expect-error nobody says what happens when the answer is lost
  await ask<'setUserBlocked'>('/api/beta/users/mina/block', { body: { blocked: true } })
  // @ts-expect-error this address also knows DELETE, so the method is needed
  await ask<'updateViewer'>('/api/me', { body: { locale: 'ko' }, ifLost: 'sendAgain' })
  const viewer = await ask<'viewer'>('/api/me')
  // @ts-expect-error the answer has no such field
  return viewer?.nickname
}
