import { fieldOf } from '@/copy/errorKind'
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

/** The package was never asked: the phone has cut the connection, as it does when it updates its store. */
const isCutOff = (failure: unknown) => fieldOf(failure, 'code') === 'not-prepared'

/** The store of the phone, whose package is loaded when somebody first needs it. */
export function createPhoneStore(load: () => Promise<Package>): Purchases {
  /** The package has one connection for everybody: the last to leave ends it. */
  let holders = 0

  /** Cut off, the package answers nothing until it is told to connect anew. Only what may be asked twice goes here. */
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
    const unfinished = () => askAgain(store => store.getAvailablePurchases())

    /** Whoever asked for the payment hears of a cut connection as well, and asks again. */
    function onError(error: unknown) {
      if (!isCutOff(error)) onPurchaseError(error)
    }

    async function connect(): Promise<boolean> {
      const store = await load()
      if (closed) return false
      if (!listeners.length) {
        listeners = [store.purchaseUpdatedListener(onPurchase), store.purchaseErrorListener(onError)]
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
        const request = () =>
          store.requestPurchase({
            request: { google: { skus: [productId], obfuscatedAccountId: accountToken } },
            type: 'in-app',
          })
        try {
          await request()
        } catch (failure) {
          /** Asked twice, the store might open a second payment window; cut off, it has opened none. */
          if (!isCutOff(failure)) throw failure
          if (!(await store.initConnection())) throw notConnected()
          await request()
        }
      },
      async finish({ purchaseToken }) {
        const consume = () => askAgain(store => store.consumePurchaseAndroid(purchaseToken ?? ''))
        await consume()
        /** The package says so in any case; what is still open was not finished. */
        const listed = await unfinished()
        if (listed.some(purchase => purchase.purchaseToken === purchaseToken)) await consume()
      },
      unfinished,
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
