import type { CoinPack } from '@/contract/commerce'
import { currencyDigits, type Money } from '@/copy/labels'
import { tryOr } from '../tryOr'

/** A product as the phone's app store describes it. */
export type StoreProduct = Readonly<{
  id: string
  /** The price as a text from the store, with its currency. */
  displayPrice?: string | null
  /** In major units of the currency, such as dollars instead of cents. */
  price?: number | null
  currency?: string | null
}>

type SoldInStore = Readonly<Pick<CoinPack, 'storeProductId'>>

/**
 * Returns the price in the smallest unit of the currency, such as cents, or null if the currency code is
 * invalid.
 */
const minorUnits = (price: number, currency: string): number | null =>
  tryOr(() => Math.round(price * 10 ** currencyDigits(currency)), null)

/** Returns the price in the form that the service stores, or null if the store reports none. */
export function storePriceOf(products: readonly StoreProduct[], productId: string): Money | null {
  const { price, currency } = products.find(({ id }) => id === productId) ?? {}
  if (typeof price !== 'number' || !Number.isFinite(price) || price < 0) return null
  if (!currency || !/^[A-Z]{3}$/.test(currency)) return null
  const amountMinor = minorUnits(price, currency)
  return amountMinor === null ? null : { amountMinor, currency }
}

export function storeDisplayPrice(products: readonly StoreProduct[], pack: SoldInStore): string | null {
  const product = pack.storeProductId ? products.find(({ id }) => id === pack.storeProductId) : undefined
  return product?.displayPrice || null
}

export const storePriceLabel = (
  products: readonly StoreProduct[],
  pack: SoldInStore,
  fallback: string,
): string => storeDisplayPrice(products, pack) ?? fallback

export const storeSkus = (packs: readonly SoldInStore[]): string[] =>
  packs.flatMap(({ storeProductId }) => storeProductId || [])
