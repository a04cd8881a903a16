import type { CoinPurchase } from '@/contract/commerce'
import { errorCodeOf } from '@/copy/errorKind'

/**
 * What an answer to a purchase means: it is done, it tells of an earlier one that has lapsed, it has failed for
 * good, or nobody knows yet whether coins were spent.
 */
type PurchaseOutcome = 'paid' | 'expired' | 'failed' | 'pending'

const LIVE: readonly CoinPurchase['rentalState'][] = ['OWNED', 'RENTED', 'ACTIVE']

export function purchaseOutcome({
  status,
  rentalState,
}: Readonly<Pick<CoinPurchase, 'status' | 'rentalState'>>): PurchaseOutcome {
  if (status === 'PAID') return LIVE.includes(rentalState) ? 'paid' : 'expired'
  return status === 'FAILED' || status === 'REFUNDED' ? 'failed' : 'pending'
}

/** Why the service sells nothing to somebody who has it. */
export const ALREADY_OWNED = 'ALREADY_OWNED'

export const isOwnedAlready = (failure: unknown): boolean => errorCodeOf(failure) === ALREADY_OWNED

/** Coins may have been spent: no answer came. */
export const isUnconfirmed = (failure: unknown): boolean => errorCodeOf(failure) === 'AUTO_RENT_UNCONFIRMED'
