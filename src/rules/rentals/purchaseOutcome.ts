import type { CoinPurchase } from '@/contract/commerce'
import { errorCodeOf } from '@/copy/errorKind'

/**
 * What an answer to a purchase means: it is done, it tells of an earlier one that has lapsed, it has failed for
 * good, or nobody knows yet whether coins were spent.
 */
export type PurchaseOutcome = 'done' | 'lapsed' | 'over' | 'open'

const LIVE: readonly CoinPurchase['rentalState'][] = ['OWNED', 'RENTED', 'ACTIVE']

export function purchaseOutcome({
  status,
  rentalState,
}: Readonly<Pick<CoinPurchase, 'status' | 'rentalState'>>): PurchaseOutcome {
  if (status === 'PAID') return LIVE.includes(rentalState) ? 'done' : 'lapsed'
  return status === 'FAILED' || status === 'REFUNDED' ? 'over' : 'open'
}

/** Why the service sells nothing to somebody who has it. */
export const ALREADY_OWNED = 'ALREADY_OWNED'

export const isOwnedAlready = (failure: unknown): boolean => errorCodeOf(failure) === ALREADY_OWNED

/** What a purchase may have cost that ended like this: nothing is known where no answer came. */
export const unansweredCharge = (failure: unknown, { coins }: Readonly<{ coins: number }>): number | null =>
  errorCodeOf(failure) === 'AUTO_RENT_UNCONFIRMED' ? coins : null
