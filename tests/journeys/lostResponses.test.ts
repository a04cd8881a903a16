/*
 * Presses each viewer and creator button under four kinds of broken connection and checks that its
 * action takes effect once, apart from files. Every case resets the shared service first, so no
 * count depends on an earlier case. A press that fails is repeated over the mended connection, as
 * a user would do.
 */
import { ask } from '@/client/ask'
import { authClient } from '@/client/auth'
import { loadClient } from '@/client/load/loadClient'
import { creatorButtons } from './creatorButtons'
import { openService } from './openService'
import { breakConnection } from './breakConnection'
import { viewerButtons } from './viewerButtons'

let service: Awaited<ReturnType<typeof openService>>
beforeAll(async () => {
  service = await openService()
  await authClient.signIn.email({ email: 'creator@vorda.example', password: 'make-it-all' })
})
afterAll(async () => {
  loadClient.clear()
  await service.close()
})

/** Resets the service and gives the sample creator coins. Returns the creator's id. */
async function resetCreator() {
  service.world.reset('fresh')
  const id = (await ask<'viewer'>('/api/me'))?.id ?? ''
  const account = service.world.account(id)
  if (account) account.coins = 5000
  return id
}

describe.each(Object.entries({ ...viewerButtons, ...creatorButtons }))('%s', (_, button) => {
  test.each([
    { what: 'the request is lost', fate: 'request', told: 'failed', done: 0 },
    { what: 'the service refuses the first attempt', fate: 'refusal', told: 'failed', done: 0 },
    { what: 'the response is lost', fate: 'answer', count: 1, told: 'done', done: 1 },
    // An action with several requests may fail before or after it takes effect, so `done` can be 0 or 1.
    {
      what: 'two responses are lost',
      fate: 'answer',
      count: 2,
      told: 'failed',
      done: expect.any(Number),
    },
  ] as const)(
    'takes effect once (uploads: at least once) when $what',
    async ({ fate: failure, count, told, done }) => {
      const { press, countEffects, failingCalls, isFile, end } = await button(
        await resetCreator(),
        service.world,
      )
      // Similar records may already exist, so later counts are compared with this one. It is taken
      // before the connection breaks.
      const before = await countEffects()
      const mend = breakConnection({ failure, calls: failingCalls, count })
      const heard = await press().then(
        () => 'done',
        () => 'failed',
      )
      mend()
      const first = (await countEffects()) - before
      // If the service had already acted when the response was lost, this second press must not
      // raise the count again.
      if (heard === 'failed') await press()
      const last = (await countEffects()) - before
      end?.()
      // For a file, one lost response is enough to fail the press, and pressing again stores a
      // second copy: 'failed', 1, 2 instead of 'done', 1, 1.
      const isSentTwice = isFile && failure === 'answer'
      expect([heard, first, last]).toEqual(isSentTwice ? ['failed', 1, 2] : [told, done, 1])
    },
  )
})
