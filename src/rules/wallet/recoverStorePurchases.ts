import type { CoinTopUp } from '@/contract/commerce'
import { FINAL_ERRORS, redeemStorePurchase, type RedeemPurchaseContext } from './redeemStorePurchase'
import { errorCode } from './storeFailure'
import { isCoinPackProduct, purchaseKey, type StorePurchase } from './storePurchase'

export type RecoverySummary = Readonly<{
  credited: readonly CoinTopUp[]
  pending: number
  failed: readonly Readonly<{ productId: string; code: string }>[]
}>

interface Recovery extends RedeemPurchaseContext {
  purchases: readonly StorePurchase[]
  /** Called with the key of each purchase that has reached a final state. */
  settled?: (key: string) => void
}

/** Asks the service to credit all purchases that the store still lists, one after another. */
export async function recoverStorePurchases({
  purchases,
  settled,
  ...context
}: Recovery): Promise<RecoverySummary> {
  const credited: CoinTopUp[] = []
  const failed: { productId: string; code: string }[] = []
  let pending = 0

  // Removes duplicates, because the store may list a purchase twice.
  const uniquePurchases = new Map(purchases.map(purchase => [purchaseKey(purchase), purchase]))
  for (const purchase of uniquePurchases.values()) {
    if (!isCoinPackProduct(purchase.productId)) continue
    const { productId } = purchase
    try {
      const { status, order } = await redeemStorePurchase({ ...context, purchase })
      if (status !== 'PENDING') settled?.(purchaseKey(purchase))
      if (status === 'PENDING') pending += 1
      else if (status === 'PAID') credited.push(order)
      else failed.push({ productId, code: order.status })
    } catch (error) {
      const code = errorCode(error)
      if (FINAL_ERRORS.includes(code)) settled?.(purchaseKey(purchase))
      failed.push({ productId, code: code || 'UNKNOWN' })
    }
  }
  return { credited, pending, failed }
}
