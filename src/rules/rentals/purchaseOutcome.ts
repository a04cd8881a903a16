import type { CoinPurchase } from '@/contract/commerce'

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
