import { PRETEND_STOREFRONT_KEY } from '@/rules/wallet/pretendStore'
import { STORE_PRODUCT_PREFIX, type StorePurchase } from '@/rules/wallet/storePurchase'
import { dialogs } from '../dialogs/index.web'
import type { Purchases, StoreEvents } from './types'

export type { Purchases, StoreClient } from './types'

const UNFINISHED_KEY = 'vorda-pretend-store'

/** Purchases stay in `localStorage` until they are finished, as they stay in a real store. */
const unfinished = (): StorePurchase[] => JSON.parse(localStorage.getItem(UNFINISHED_KEY) ?? '[]')
const storeUnfinished = (purchases: StorePurchase[]) =>
  localStorage.setItem(UNFINISHED_KEY, JSON.stringify(purchases))

function productOf(id: string) {
  const coins = Number(id.slice(STORE_PRODUCT_PREFIX.length))
  const price = Math.round(coins / 100) - 0.01
  return { id, displayPrice: `$${price.toFixed(2)}`, price, currency: 'USD' }
}

const createError = (code: string) => Object.assign(new Error(code), { code })

const ANSWERS = ['Pay', 'Pay, but lose the answer', 'Leave the payment pending', 'Fail', 'Cancel'] as const

/**
 * Simulates a purchase. A dialog lets the tester choose how the purchase ends. The local service accepts the
 * simulated receipts.
 */
async function buy(productId: string, accountToken: string, { onPurchase, onPurchaseError }: StoreEvents) {
  if (unfinished().some(purchase => purchase.productId === productId)) {
    return onPurchaseError(createError('already-owned'))
  }
  const answerIndex = await dialogs.ask(
    'Pretend store',
    `${productId.slice(STORE_PRODUCT_PREFIX.length)} coins for ${productOf(productId).displayPrice}. No money moves.`,
    ANSWERS.map(label => ({ label })),
  )
  const answer = answerIndex === null ? 'Cancel' : ANSWERS[answerIndex]
  if (answer === 'Fail') return onPurchaseError(createError('service-error'))
  if (answer === 'Cancel') return onPurchaseError(createError('user-cancelled'))
  const id = crypto.randomUUID()
  const isPending = answer === 'Leave the payment pending'
  const purchase: StorePurchase = {
    id,
    transactionId: id,
    productId,
    purchaseToken: `pretend:${productId}:${accountToken}:${id}`,
    purchaseState: isPending ? 'pending' : 'purchased',
    transactionDate: Date.now(),
  }
  storeUnfinished([...unfinished(), purchase])
  if (answer !== 'Pay, but lose the answer') onPurchase(purchase)
}

export const purchases: Purchases = {
  open(events) {
    let isClosed = false
    const connect = async () => {
      if (!isClosed) events.onConnected()
      return true
    }
    queueMicrotask(() => void connect())
    return {
      products: async ids => ids.map(productOf),
      buy: (productId, accountToken) => buy(productId, accountToken, events),
      finish: async ({ id }) => storeUnfinished(unfinished().filter(purchase => purchase.id !== id)),
      /**
       * Simulates that a pending payment is completed: the first call returns it as pending, later calls as
       * paid.
       */
      unfinished: async () => {
        const unfinishedPurchases = unfinished()
        storeUnfinished(unfinishedPurchases.map(purchase => ({ ...purchase, purchaseState: 'purchased' })))
        return unfinishedPurchases
      },
      storefront: async () => localStorage.getItem(PRETEND_STOREFRONT_KEY) ?? 'US',
      reconnect: connect,
      close: () => void (isClosed = true),
    }
  },
}
