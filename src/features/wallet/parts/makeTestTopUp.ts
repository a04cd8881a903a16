import { askAs } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import { clearIntent, intentKey } from '@/client/idempotencyKeys'
import type { CoinTopUp } from '@/contract/commerce'
import { errorCodeOf } from '@/copy/errorKind'

const ATTEMPTS = 2

/**
 * Code of the error that is thrown when the coins may or may not have been added. The service uses the same
 * code.
 */
const UNCONFIRMED = 'TEST_WEBHOOK_DELIVERY_UNCONFIRMED'

export const isUnconfirmedTopUpError = (failure: unknown) => errorCodeOf(failure) === UNCONFIRMED

function throwUnconfirmed(failure: unknown): never {
  throw isUnanswered(failure) ? new Error(UNCONFIRMED, { cause: failure }) : failure
}

const isOpen = ({ status }: CoinTopUp) => status === 'PENDING' || status === 'PAID'

/**
 * Buys a pack with a test payment, which moves no money. A retry after a lost response sends the same
 * idempotency key, so the coins are added only once. If the top-up with that key has failed or was refunded,
 * a new key is tried once.
 */
export async function makeTestTopUp(
  viewerId: string,
  packId: string,
  payments: 'TEST' | 'SIMULATED',
): Promise<CoinTopUp> {
  const scope = `topup:${packId}`
  const ask = askAs(viewerId)

  async function create(attempt = 1): Promise<CoinTopUp> {
    const idempotencyKey = await intentKey(viewerId, scope)
    const body = { packId, idempotencyKey }
    const topUp = await ask<'createTopUp'>('/api/beta/top-ups', { body, ifLost: 'sendAgain' })
    if (isOpen(topUp)) return topUp
    await clearIntent(viewerId, scope)
    return attempt < ATTEMPTS ? create(attempt + 1) : topUp
  }

  async function confirm({ id }: CoinTopUp) {
    const path = `/api/beta/top-ups/${encodeURIComponent(id)}` as const
    const ifLost = async () => {
      const topUp = await ask<'topUp'>(path)
      return topUp.status === 'PENDING' ? null : topUp
    }
    return payments === 'TEST'
      ? ask<'confirmTopUpTest'>(`${path}/confirm-test`, { body: {}, ifLost })
      : ask<'simulateTopUp'>(`${path}/simulate`, { body: { outcome: 'PAID' }, ifLost })
  }

  const createdTopUp = await create()
  const topUp =
    createdTopUp.status === 'PENDING' ? await confirm(createdTopUp).catch(throwUnconfirmed) : createdTopUp
  // An error is ignored, because the purchase has succeeded even if its key can't be deleted.
  await clearIntent(viewerId, scope).catch(() => null)
  return topUp
}
