import type { BillingDiagnosticEvent } from '@/contract/billingDiagnostics'
import { topUpTrouble } from './topUpTrouble'

export const BILLING_FAMILIES = [
  'STORE_TRANSIENT',
  'PRODUCT_UNAVAILABLE',
  'BILLING_UNAVAILABLE',
  'APP_UNSUPPORTED',
  'ACCOUNT_UNAVAILABLE',
  'VERIFICATION_DELAYED',
  'SUPPORT_REQUIRED',
  'UNKNOWN',
] as const

export type BillingFailureKind = (typeof BILLING_FAMILIES)[number]

type ProviderCode = NonNullable<BillingDiagnosticEvent['providerCode']>

/** Codes that the store's client reports as errors although nothing has failed. */
const NO_FAILURES: readonly unknown[] = [
  'user-cancelled',
  'pending',
  'deferred-payment',
  'already-owned',
  'duplicate-purchase',
]

const ACCOUNT_CODES: readonly unknown[] = ['AUTH_REQUIRED', 'SESSION_CHANGED', 'SESSION_USER_UNAVAILABLE']

const DELAYING_CODES: readonly unknown[] = [
  null,
  'STORE_PROVIDER_UNAVAILABLE',
  'STORE_PROVIDER_REJECTED',
  'STORE_PURCHASE_PENDING',
  'SERVICE_UNAVAILABLE',
  'REQUEST_TIMEOUT',
  'NETWORK_ERROR',
]

const PROVIDER_FAMILIES: Readonly<Partial<Record<ProviderCode, BillingFailureKind>>> = {
  'network-error': 'STORE_TRANSIENT',
  'service-disconnected': 'STORE_TRANSIENT',
  'connection-closed': 'STORE_TRANSIENT',
  'init-connection': 'STORE_TRANSIENT',
  'service-timeout': 'STORE_TRANSIENT',
  'service-error': 'STORE_TRANSIENT',
  'remote-error': 'STORE_TRANSIENT',
  'item-unavailable': 'PRODUCT_UNAVAILABLE',
  'sku-not-found': 'PRODUCT_UNAVAILABLE',
  'query-product': 'PRODUCT_UNAVAILABLE',
  'empty-sku-list': 'PRODUCT_UNAVAILABLE',
  'billing-unavailable': 'BILLING_UNAVAILABLE',
  'iap-not-available': 'BILLING_UNAVAILABLE',
  'developer-error': 'APP_UNSUPPORTED',
  'feature-not-supported': 'APP_UNSUPPORTED',
}

type BillingOutcome = Pick<
  BillingDiagnosticEvent,
  'result' | 'stage' | 'platform' | 'providerCode' | 'responseCode' | 'serverCode'
>

/**
 * Returns the kind of failure, or null if nothing has failed. If both the service and the store report a
 * failure, the service's code is checked first.
 */
export function normalizeBillingFailure(event: BillingOutcome): BillingFailureKind | null {
  const { result, stage, platform, providerCode, responseCode, serverCode } = event
  if (result !== 'failure' && result !== 'unresolved') return null
  if (NO_FAILURES.includes(providerCode)) return null

  const trouble = topUpTrouble(serverCode)
  if (trouble === 'support') return 'SUPPORT_REQUIRED'
  if (stage === 'account' || ACCOUNT_CODES.includes(serverCode)) return 'ACCOUNT_UNAVAILABLE'
  if (trouble === 'paused') return 'SUPPORT_REQUIRED'
  if (trouble === 'refresh') return 'PRODUCT_UNAVAILABLE'
  if (stage === 'verify' && DELAYING_CODES.includes(serverCode)) return 'VERIFICATION_DELAYED'

  if (platform === 'GOOGLE' && responseCode === 3) return 'BILLING_UNAVAILABLE'
  if (providerCode) return PROVIDER_FAMILIES[providerCode] ?? 'UNKNOWN'
  return stage === 'products' ? 'PRODUCT_UNAVAILABLE' : 'UNKNOWN'
}
