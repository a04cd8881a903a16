import type { Purchases, StoreClient, StoreEvents } from './types'

export type { Purchases, StoreClient, StoreEvents } from './types'

/** The package's own functions, since its hook drops a purchase that is told twice. */
const load = () => import('expo-iap')

function open({ onConnected, onPurchase, onPurchaseError, onStoreError }: StoreEvents): StoreClient {
  let closed = false
  let listeners: { remove(): void }[] = []

  async function connect(): Promise<boolean> {
    const store = await load()
    if (closed) return false
    if (!listeners.length) {
      listeners = [store.purchaseUpdatedListener(onPurchase), store.purchaseErrorListener(onPurchaseError)]
    }
    const connected = await store.initConnection()
    if (connected && !closed) onConnected()
    return connected
  }
  connect().catch(onStoreError)

  return {
    async products(ids) {
      const store = await load()
      const found = (await store.fetchProducts({ skus: [...ids], type: 'in-app' })) ?? []
      return found.map(({ id, displayPrice, price, currency }) => ({ id, displayPrice, price, currency }))
    },
    async buy(productId, accountToken) {
      const store = await load()
      await store.requestPurchase({
        request: { google: { skus: [productId], obfuscatedAccountId: accountToken } },
        type: 'in-app',
      })
    },
    async finish({ purchaseToken }) {
      const store = await load()
      /** It answers "no" where others of its kind throw. */
      const consumed = await store.consumePurchaseAndroid(purchaseToken ?? '')
      if (!consumed) throw new Error('The store did not finish the purchase.')
    },
    unfinished: async () => (await load()).getAvailablePurchases(),
    storefront: async () => (await load()).getStorefront(),
    reconnect: connect,
    close() {
      closed = true
      if (!listeners.length) return
      listeners.forEach(listener => listener.remove())
      load()
        .then(store => store.endConnection())
        .catch(() => null) // nobody is left who could be told
    },
  }
}

export const purchases: Purchases = { open }
