import type { Purchases, StoreClient, StoreEvents } from './types'

export type { Purchases, StoreClient, StoreEvents } from './types'

/** The package's own functions, since its hook drops a purchase that is told twice. */
const load = () => import('expo-iap')

/** The package has one connection for everybody: the last to leave ends it. */
let holders = 0

const ENVELOPE = /OPENIAP_ERROR_JSON:(\{.*\})/s

/** Some failed calls carry what the store said, its response code too, in their message alone. */
function asStoreSaid(failure: unknown): unknown {
  const said = failure instanceof Error ? ENVELOPE.exec(failure.message)?.[1] : undefined
  if (!said) return failure
  try {
    return Object.assign(new Error('The store refused.'), JSON.parse(said))
  } catch {
    return failure // its own code still says something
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
  connect().catch(onStoreError)

  return {
    async products(ids) {
      const store = await load()
      const found = await store
        .fetchProducts({ skus: [...ids], type: 'in-app' })
        .catch((failure: unknown) => {
          throw asStoreSaid(failure)
        })
      return (found ?? []).map(({ id, displayPrice, price, currency }) => ({
        id,
        displayPrice,
        price,
        currency,
      }))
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
      holders -= 1
      listeners.forEach(listener => listener.remove())
      if (!listeners.length || holders) return
      load()
        .then(store => store.endConnection())
        .catch(() => null) // nobody is left who could be told
    },
  }
}

export const purchases: Purchases = { open }
