/** A purchase as the phone's app store reports it. */
export type StorePurchase = Readonly<{
  id: string
  productId: string
  transactionId?: string | null
  /** The receipt that the service verifies with the store. */
  purchaseToken?: string | null
  /** "pending" while the store still waits for the payment. */
  purchaseState: string
  /** Milliseconds since the epoch. */
  transactionDate?: number | null
}>

export type StorePlatform = 'APPLE' | 'GOOGLE'

/** The store of the phones that this app is built for. */
export const STORE_PLATFORM = 'GOOGLE' satisfies StorePlatform

/** The product id of a coin pack is this prefix, followed by the number of coins. */
export const STORE_PRODUCT_PREFIX = 'com.zanto.vorda.coins.'

export const isCoinPackProduct = (id: string): boolean =>
  id.startsWith(STORE_PRODUCT_PREFIX) && /^[0-9]+$/.test(id.slice(STORE_PRODUCT_PREFIX.length))

export function storePlatform(os: string): StorePlatform | null {
  if (os === 'ios') return 'APPLE'
  return os === 'android' ? 'GOOGLE' : null
}

export const storeName = (platform: StorePlatform | null | undefined): string =>
  platform === 'APPLE' ? 'App Store' : 'Google Play'

export const purchaseKey = ({ transactionId, id }: Pick<StorePurchase, 'transactionId' | 'id'>): string =>
  transactionId || id

/** Returns the key under which a purchase's idempotency key is stored. */
export const storeIntentScope = (
  platform: StorePlatform,
  purchase: Pick<StorePurchase, 'transactionId' | 'id'>,
): string => `store:${platform}:${purchaseKey(purchase)}`
