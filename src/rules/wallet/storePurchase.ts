/** What the phone's app store tells of a purchase. */
export type StorePurchase = Readonly<{
  id: string
  productId: string
  transactionId?: string | null
  /** What the service verifies with the store. */
  purchaseToken?: string | null
  /** "pending" while the store still waits for the payment. */
  purchaseState: string
  /** Milliseconds since the epoch. */
  transactionDate?: number | null
}>

export type StorePlatform = 'APPLE' | 'GOOGLE'

/** The store of the phones that this app is built for. */
export const STORE_PLATFORM = 'GOOGLE' satisfies StorePlatform

/** The number of coins of a pack follows it. */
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

/** What the idempotency key of a purchase is kept under. */
export const storeIntentScope = (
  platform: StorePlatform,
  purchase: Pick<StorePurchase, 'transactionId' | 'id'>,
): string => `store:${platform}:${purchaseKey(purchase)}`
