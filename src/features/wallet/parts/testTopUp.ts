import { askAs } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import { clearIntent, intentKey } from '@/client/intents'
import type { CoinTopUp } from '@/contract/commerce'
import { errorCodeOf } from '@/copy/errorKind'

const ATTEMPTS = 2

/** Coins may have come: the service names it so as well where it can't tell. */
const UNCONFIRMED = 'TEST_WEBHOOK_DELIVERY_UNCONFIRMED'

export const isUnconfirmed = (failure: unknown) => errorCodeOf(failure) === UNCONFIRMED

function unconfirmed(failure: unknown): never {
  throw isUnanswered(failure) ? new Error(UNCONFIRMED, { cause: failure }) : failure
}

const isOpen = ({ status }: CoinTopUp) => status === 'PENDING' || status === 'PAID'

/**
 * Buys a pack where no money moves: made and confirmed at once. A repeat after a lost answer carries the same key
 * and adds nothing. An answer that is already over makes room for one more attempt under a new key.
 */
export async function testTopUp(
  viewerId: string,
  packId: string,
  payments: 'TEST' | 'SIMULATED',
): Promise<CoinTopUp> {
  const scope = `topup:${packId}`
  const ask = askAs(viewerId)
  /** A key that stays is used for nothing else. */
  const forgetKey = () => clearIntent(viewerId, scope).catch(() => null)

  async function create(attempt = 1): Promise<CoinTopUp> {
    const idempotencyKey = await intentKey(viewerId, scope)
    const body = { packId, idempotencyKey }
    const made = await ask<'createTopUp'>('/api/beta/top-ups', { body, ifLost: 'sendAgain' })
    if (isOpen(made)) return made
    await clearIntent(viewerId, scope)
    return attempt < ATTEMPTS ? create(attempt + 1) : made
  }

  async function confirm({ id }: CoinTopUp) {
    const address = `/api/beta/top-ups/${encodeURIComponent(id)}` as const
    const ifLost = async () => {
      const held = await ask<'topUp'>(address)
      if (held.status === 'PENDING') return null
      await forgetKey()
      return held
    }
    return payments === 'TEST'
      ? ask<'confirmTopUpTest'>(`${address}/confirm-test`, { body: {}, ifLost })
      : ask<'simulateTopUp'>(`${address}/simulate`, { body: { outcome: 'PAID' }, ifLost })
  }

  const made = await create()
  const topUp = made.status === 'PENDING' ? await confirm(made).catch(unconfirmed) : made
  await forgetKey()
  return topUp
}
