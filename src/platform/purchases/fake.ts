import type { StoreProduct } from '@/rules/wallet/storePrices'
import type { StorePurchase } from '@/rules/wallet/storePurchase'
import type { Purchases, StoreEvents } from './types'

/** State of the fake store, which tests set and read. */
export const store = {
  events: null as StoreEvents | null,
  products: [] as StoreProduct[],
  unfinished: [] as StorePurchase[],
  storefront: async () => 'KR',
  /** The products that the app asked to buy, each with its account token. */
  bought: [] as [productId: string, accountToken: string][],
  reconnects: 0,
  buy: async () => {},
  finish: async (purchase: StorePurchase) => {
    store.unfinished = store.unfinished.filter(({ id }) => id !== purchase.id)
  },
}

export const purchases: Purchases = {
  open(events) {
    store.events = events
    let closed = false
    return {
      products: async ids => store.products.filter(({ id }) => ids.includes(id)),
      buy: async (productId, accountToken) => {
        store.bought.push([productId, accountToken])
        await store.buy()
      },
      async finish(purchase) {
        if (closed) throw new Error('The connection to the store has ended.')
        await store.finish(purchase)
      },
      unfinished: async () => store.unfinished,
      storefront: () => store.storefront(),
      async reconnect() {
        store.reconnects += 1
        return true
      },
      close() {
        closed = true
        if (store.events === events) store.events = null
      },
    }
  },
}
