import type { BillingEventInput } from './createBillingEvent'
import type { StorePlatform } from './storePurchase'

/** Country codes of China, where the store takes no payments in apps. */
export const CHINA_PLAY_STOREFRONTS: readonly string[] = ['CN', 'CHN']

export const isChinaPlayStorefront = (platform: StorePlatform | null, storefront: unknown): boolean =>
  platform === 'GOOGLE' &&
  typeof storefront === 'string' &&
  CHINA_PLAY_STOREFRONTS.includes(storefront.trim().toUpperCase())

/** The event to record when the store takes no payments in the viewer's country. */
export const STOREFRONT_BLOCK_INPUT: BillingEventInput = Object.freeze({
  eventName: 'store_result',
  stage: 'connect',
  result: 'unresolved',
  providerCode: 'billing-unavailable',
  purchaseRequested: false,
})
