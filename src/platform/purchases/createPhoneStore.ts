import { fieldOf } from '@/copy/errorKind'
import type { Purchases, StoreClient, StoreEvents } from './types'

/**
 * The functions of expo-iap that are called here. The package's React hook is not used, because for 30
 * seconds it ignores further reports of a purchase, such as that a pending payment has been completed.
 */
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

/**
 * True when expo-iap did not send the request, because the phone had cut the connection to the store. Phones
 * do that when they update the store's own app.
 */
const isUnsent = (failure: unknown) => fieldOf(failure, 'code') === 'not-prepared'

/** Connects to the phone's store. `load` imports expo-iap when it is first needed. */
export function createPhoneStore(load: () => Promise<Package>): Purchases {
  // Number of open clients. They share the one connection of expo-iap, which the last client ends.
  let openClients = 0

  /**
   * Repeats a failed request after reconnecting, as expo-iap doesn't reconnect by itself. Use it only for
   * requests that are safe to repeat.
   */
  async function retryAfterReconnect<Answer>(ask: (store: Package) => Promise<Answer>): Promise<Answer> {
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
    let isClosed = false
    openClients += 1
    let listeners: { remove(): void }[] = []
    const unfinished = () => retryAfterReconnect(store => store.getAvailablePurchases())

    /**
     * Reports purchase errors. An unsent request is not reported, because `buy` then reconnects and repeats
     * it.
     */
    function onError(error: unknown) {
      if (!isUnsent(error)) onPurchaseError(error)
    }

    async function connect(): Promise<boolean> {
      const store = await load()
      if (isClosed) return false
      if (!listeners.length) {
        listeners = [store.purchaseUpdatedListener(onPurchase), store.purchaseErrorListener(onError)]
      }
      const connected = await store.initConnection()
      if (connected && !isClosed) onConnected()
      return connected
    }
    connect().then(connected => {
      if (!connected && !isClosed) onStoreError(notConnected())
    }, onStoreError)

    return {
      async products(ids) {
        const products = await retryAfterReconnect(store =>
          store.fetchProducts({ skus: [...ids], type: 'in-app' }),
        )
        return (products ?? []).map(({ id, displayPrice, price, currency }) => ({
          id,
          displayPrice,
          price,
          currency,
        }))
      },
      async buy(productId, accountToken) {
        const store = await load()
        const request = () =>
          store.requestPurchase({
            request: { google: { skus: [productId], obfuscatedAccountId: accountToken } },
            type: 'in-app',
          })
        try {
          await request()
        } catch (failure) {
          // Only an unsent request is repeated. Repeating any other failed request might open a second
          // payment window.
          if (!isUnsent(failure)) throw failure
          if (!(await store.initConnection())) throw notConnected()
          await request()
        }
      },
      async finish({ purchaseToken }) {
        const consume = () => retryAfterReconnect(store => store.consumePurchaseAndroid(purchaseToken ?? ''))
        await consume()
        // expo-iap reports success even if the purchase could not be finished. If the store still lists the
        // purchase, `consume` runs once more.
        const unfinishedPurchases = await unfinished()
        if (unfinishedPurchases.some(purchase => purchase.purchaseToken === purchaseToken)) await consume()
      },
      unfinished,
      storefront: async () => (await load()).getStorefront(),
      reconnect: connect,
      close() {
        isClosed = true
        openClients -= 1
        listeners.forEach(listener => listener.remove())
        // Without listeners, this client never connected. Other open clients still need the connection.
        if (!listeners.length || openClients) return
        load()
          .then(store => store.endConnection())
          .catch(() => null) // no client is left to report this to
      },
    }
  }

  return { open }
}
