import type { StoreProduct } from '@/rules/wallet/storePrices'
import type { StorePurchase } from '@/rules/wallet/storePurchase'

/** Callbacks for events of the phone's store. Errors have a `code` and, on Android, a `responseCode`. */
export interface StoreEvents {
  onConnected(): void
  /** May be called several times for the same purchase. */
  onPurchase(purchase: StorePurchase): void
  onPurchaseError(error: unknown): void
  /** Called for failures outside a purchase, such as a failed connection. */
  onStoreError(error: unknown): void
}

export interface StoreClient {
  products(ids: readonly string[]): Promise<readonly StoreProduct[]>
  /**
   * Opens the store's payment window. It may resolve before the purchase ends, so `onPurchase` and
   * `onPurchaseError` report the result.
   */
  buy(productId: string, accountToken: string): Promise<void>
  /** Tells the store that the viewer has received the coins. The product can then be bought again. */
  finish(purchase: StorePurchase): Promise<void>
  unfinished(): Promise<readonly StorePurchase[]>
  /** The country of the viewer's store account. */
  storefront(): Promise<string>
  reconnect(): Promise<boolean>
  close(): void
}

export interface Purchases {
  /** Loads the store's package and connects to the store. */
  open(events: StoreEvents): StoreClient
}
