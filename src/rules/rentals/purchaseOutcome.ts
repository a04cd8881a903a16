import type { CoinPurchase } from '@/contract/commerce'
import { errorCodeOf } from '@/copy/errorKind'
import { autoRentReasonForCode } from './autoRentReason'

/**
 * The result of a purchase. `expired`: the service returned an earlier rental that is over. `pending`: coins
 * may have been spent.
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

/** The service's error code when the viewer already has the episode. */
export const ALREADY_OWNED = 'ALREADY_OWNED'

export const isAlreadyOwnedError = (failure: unknown): boolean => errorCodeOf(failure) === ALREADY_OWNED

/** True when coins may have been spent. The rental sheet then says so, too. */
export const isUnconfirmedPurchaseError = (failure: unknown): boolean =>
  !isAlreadyOwnedError(failure) && autoRentReasonForCode(errorCodeOf(failure)) === 'network'
