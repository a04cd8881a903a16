import type { CoinTopUp } from '@/contract/commerce'
import type { StorePurchaseInput } from '@/contract/commerceInputs'
import type { Money } from '@/copy/labels'
import { errorCode } from './storeFailure'
import { storeIntentScope, type StorePlatform, type StorePurchase } from './storePurchase'

/** Error codes with which the service refuses a purchase for good. */
export const FINAL_ERRORS: readonly string[] = ['STORE_TRANSACTION_OWNED', 'STORE_PURCHASE_REVOKED']

/**
 * States in which the service will not add coins for a top-up. `redeemStorePurchase` then still finishes the
 * purchase at the store.
 */
export const SETTLED_ON_SERVER: readonly string[] = ['REFUNDED', 'REVIEW_REQUIRED', 'DISPUTED']

const STORE_PURCHASES = '/api/beta/store-purchases'

interface RedeemCall {
  method: 'POST'
  body: StorePurchaseInput
}

/**
 * What `redeemStorePurchase` needs besides the purchase. `intents` stores idempotency keys, so that retries
 * do not credit coins twice.
 */
export interface RedeemPurchaseContext {
  platform: StorePlatform
  viewerId: string
  api: (path: typeof STORE_PURCHASES, call: RedeemCall) => Promise<CoinTopUp>
  intents: {
    intentKey: (viewerId: string, scope: string) => Promise<string>
    clearIntent: (viewerId: string, scope: string) => Promise<void>
  }
  /** Finishes the purchase at the store, so that the pack can be bought again. */
  finish: (purchase: StorePurchase) => Promise<unknown>
  priceOf?: (productId: string) => Money | null
}

/** `finished` is true when the store's transaction is finished and the idempotency key is deleted. */
export type RedeemResult =
  | Readonly<{ status: 'PAID' | 'CLOSED'; order: CoinTopUp; finished: boolean }>
  | Readonly<{ status: 'PENDING'; order?: CoinTopUp; finished: false }>

const createReceiptError = () =>
  Object.assign(new Error('STORE_RECEIPT_INVALID'), { code: 'STORE_RECEIPT_INVALID' as const })

/** Asks the service to credit a purchase. Once the result is final, finishes the purchase at the store. */
export async function redeemStorePurchase({
  purchase,
  platform,
  viewerId,
  api,
  intents,
  finish,
  priceOf,
}: RedeemPurchaseContext & { purchase: StorePurchase }): Promise<RedeemResult> {
  const { productId, purchaseToken: receipt, purchaseState } = purchase
  if (purchaseState === 'pending') return { status: 'PENDING', finished: false }
  if (!receipt) throw createReceiptError()
  const storePrice = priceOf?.(productId)
  const scope = storeIntentScope(platform, purchase)

  const send = async () => {
    const idempotencyKey = await intents.intentKey(viewerId, scope)
    const body = { platform, idempotencyKey, receipt, productId, ...(storePrice && { storePrice }) }
    return api(STORE_PURCHASES, { method: 'POST', body })
  }

  const sendAgain = async (error: unknown) => {
    if (errorCode(error) !== 'IDEMPOTENCY_CONFLICT') throw error
    // The key belongs to another request, so only a new key can succeed.
    await intents.clearIntent(viewerId, scope)
    return send()
  }

  const finishQuietly = async () => {
    try {
      await finish(purchase)
      await intents.clearIntent(viewerId, scope)
      return true
    } catch {
      // This failure does not change the result of the purchase. At worst, the store lists the purchase
      // again, or its idempotency key stays stored.
      return false
    }
  }

  try {
    const order = await send().catch(sendAgain)
    if (order.status === 'PAID') return { status: 'PAID', order, finished: await finishQuietly() }
    if (SETTLED_ON_SERVER.includes(order.status))
      return { status: 'CLOSED', order, finished: await finishQuietly() }
    return { status: 'PENDING', order, finished: false }
  } catch (error) {
    if (FINAL_ERRORS.includes(errorCode(error))) await finishQuietly()
    throw error
  }
}
