import type { Purchases, StoreClient, StoreEvents } from './types'

/** The package's own functions, since its hook drops a purchase that is told twice. */
type Package = Pick<
  typeof import('expo-iap'),
  | 'consumePurchaseAndroid'
  | 'endConnection'
  | 'fetchProducts'
  | 'getAvailablePurchases'
  | 'getStorefront'
  | 'initConnection'
  | 'purchaseErrorListener'
  | 'purchaseUpdatedListener'
  | 'requestPurchase'
>

const notConnected = () => Object.assign(new Error('The store did not connect.'), { code: 'init-connection' })

/** The store of the phone, whose package is loaded when somebody first needs it. */
export function createPhoneStore(load: () => Promise<Package>): Purchases {
  /** The package has one connection for everybody: the last to leave ends it. */
  let holders = 0

  /**
   * The phone cuts the connection whenever it updates its store, and the package then answers nothing until it is told
   * to connect anew. Only what may be asked twice goes through here.
   */
  async function askAgain<Answer>(ask: (store: Package) => Promise<Answer>): Promise<Answer> {
    const store = await load()
    try {
      return await ask(store)
    } catch (failure) {
      const connected = await store.initConnection().catch(() => false)
      if (!connected) throw failure
      return ask(store)
    }
  }

  function open({ onConnected, onPurchase, onPurchaseError, onStoreError }: StoreEvents): StoreClient {
    let closed = false
    holders += 1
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
    connect().then(connected => connected || closed || onStoreError(notConnected()), onStoreError)

    return {
      async products(ids) {
        const found = await askAgain(store => store.fetchProducts({ skus: [...ids], type: 'in-app' }))
        return (found ?? []).map(({ id, displayPrice, price, currency }) => ({
          id,
          displayPrice,
          price,
          currency,
        }))
      },
      async buy(productId, accountToken) {
        const store = await load()
        try {
          await store.requestPurchase({
            request: { google: { skus: [productId], obfuscatedAccountId: accountToken } },
            type: 'in-app',
          })
        } catch (failure) {
          /** Asked twice, the store might open a second payment window; connected, it is there for the next press. */
          void store.initConnection().catch(() => false)
          throw failure
        }
      },
      async finish({ purchaseToken }) {
        /** It answers "no" where others of its kind throw. */
        const consumed = await askAgain(store => store.consumePurchaseAndroid(purchaseToken ?? ''))
        if (!consumed) throw new Error('The store did not finish the purchase.')
      },
      unfinished: () => askAgain(store => store.getAvailablePurchases()),
      storefront: async () => (await load()).getStorefront(),
      reconnect: connect,
      close() {
        closed = true
        holders -= 1
        listeners.forEach(listener => listener.remove())
        if (!listeners.length || holders) return
        load()
          .then(store => store.endConnection())
          .catch(() => null) // nobody is left who could be told
      },
    }
  }

  return { open }
}
