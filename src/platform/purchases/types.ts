import type { StoreProduct } from '@/rules/wallet/storePrices'
import type { StorePurchase } from '@/rules/wallet/storePurchase'

/** What the store tells by itself. Its errors carry a `code` and, on Android, a `responseCode`. */
export interface StoreEvents {
  onConnected(): void
  /** Also again for a purchase that was told before. */
  onPurchase(purchase: StorePurchase): void
  onPurchaseError(error: unknown): void
  /** A failure outside any purchase, such as a connection that can't be made. */
  onStoreError(error: unknown): void
}

export interface StoreClient {
  products(ids: readonly string[]): Promise<readonly StoreProduct[]>
  /** Opens the store's payment window. It may resolve before the purchase ends: the events tell how it went. */
  buy(productId: string, accountToken: string): Promise<void>
  /** Tells the store that the purchase was handed over, after which the product can be bought again. */
  finish(purchase: StorePurchase): Promise<void>
  /** The purchases that nobody has finished yet. */
  unfinished(): Promise<readonly StorePurchase[]>
  /** The country of the viewer's store account. */
  storefront(): Promise<string>
  reconnect(): Promise<boolean>
  close(): void
}

export interface Purchases {
  /** Connects to the phone's app store, which is loaded only now. */
  open(events: StoreEvents): StoreClient
}
