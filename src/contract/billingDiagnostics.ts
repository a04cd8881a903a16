import { z } from 'zod'
import { lazySchema } from './lazySchema'

/**
 * Each list of codes in this file ends with 'unrecognized'. The app sends it for any code that is not in the
 * list.
 */
export const BILLING_PROVIDER_CODES = [
  'activity-unavailable',
  'already-owned',
  'already-prepared',
  'billing-response-json-parse-error',
  'billing-unavailable',
  'connection-closed',
  'deferred-payment',
  'developer-error',
  'duplicate-purchase',
  'empty-sku-list',
  'feature-not-supported',
  'iap-not-available',
  'init-connection',
  'interrupted',
  'item-not-owned',
  'item-unavailable',
  'network-error',
  'not-ended',
  'not-prepared',
  'pending',
  'purchase-error',
  'purchase-verification-failed',
  'purchase-verification-finish-failed',
  'purchase-verification-finished',
  'query-product',
  'remote-error',
  'service-disconnected',
  'service-error',
  'service-timeout',
  'sku-not-found',
  'sku-offer-mismatch',
  'sync-error',
  'transaction-validation-failed',
  'unknown',
  'user-cancelled',
  'user-error',
  'unrecognized',
] as const

export const BILLING_SUB_CODES = [
  'no-applicable-sub-response-code',
  'payment-declined-due-to-insufficient-funds',
  'user-ineligible',
  'unrecognized',
] as const

export const BILLING_SERVER_CODES = [
  'AUTH_REQUIRED',
  'SESSION_CHANGED',
  'SESSION_USER_UNAVAILABLE',
  'WALLET_FROZEN',
  'STORE_PURCHASE_REVOKED',
  'TOPUP_COINS_USED',
  'COIN_PACK_UNAVAILABLE',
  'COIN_PACK_NOT_CANONICAL',
  'STORE_ACCOUNT_MISMATCH',
  'STORE_TRANSACTION_OWNED',
  'STORE_RECEIPT_INVALID',
  'STORE_RECEIPT_UNTRUSTED',
  'STORE_RECEIPT_APP_MISMATCH',
  'STORE_RECEIPT_ENVIRONMENT_MISMATCH',
  'STORE_PRODUCT_UNKNOWN',
  'STORE_PRODUCT_TYPE_UNSUPPORTED',
  'STORE_QUANTITY_UNSUPPORTED',
  'STORE_PURCHASE_INPUT_INVALID',
  'TOPUP_PROVIDER_MISMATCH',
  'STORE_PROVIDER_UNAVAILABLE',
  'STORE_PROVIDER_REJECTED',
  'STORE_PURCHASE_PENDING',
  'SERVICE_UNAVAILABLE',
  'REQUEST_TIMEOUT',
  'NETWORK_ERROR',
  'IDEMPOTENCY_CONFLICT',
  'unrecognized',
] as const

export const BILLING_PRODUCTS = [
  'com.zanto.vorda.coins.490',
  'com.zanto.vorda.coins.910',
  'com.zanto.vorda.coins.1470',
  'com.zanto.vorda.coins.2520',
  'com.zanto.vorda.coins.3640',
  'com.zanto.vorda.coins.4970',
] as const

export const BillingStageSchema = lazySchema(() =>
  z.enum(['connect', 'products', 'account', 'prepare', 'checkout', 'store_result', 'verify', 'finish']),
)
export type BillingStage = z.infer<typeof BillingStageSchema>

export const BillingOriginSchema = lazySchema(() => z.enum(['coins', 'rental', 'recovery']))
export type BillingOrigin = z.infer<typeof BillingOriginSchema>

const threePartVersion = () => z.string().regex(/^\d{1,3}\.\d{1,3}\.\d{1,3}$/)

/**
 * One step of a store purchase, logged so that support staff can trace it. Contains no viewer id and no
 * receipt.
 */
export const BillingDiagnosticEventSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal(1),
    eventId: z.guid(),
    attemptId: z.guid().nullable(),
    eventName: z.enum([
      'attempt_started',
      'preparation_result',
      'store_result',
      'verification_result',
      'finish_warning',
    ]),
    stage: BillingStageSchema,
    origin: BillingOriginSchema,
    result: z.enum(['success_observed', 'failure', 'cancelled', 'pending', 'unresolved']),
    purchaseRequested: z.boolean(),
    occurredAt: z.iso.datetime(),
    durationMs: z.int().min(0).max(86_400_000).nullable(),
    platform: z.enum(['APPLE', 'GOOGLE']),
    appVersion: threePartVersion(),
    buildNumber: z
      .string()
      .regex(/^\d{1,20}$/)
      .nullable(),
    runtimeVersion: threePartVersion().nullable(),
    updateId: z.guid().nullable(),
    osMajor: z.int().min(1).max(1000).nullable(),
    sdkVersion: z.literal('5.8.3'),
    productId: z.enum(BILLING_PRODUCTS).nullable(),
    preparationMissing: z
      .array(z.enum(['connection', 'packs', 'products', 'account']))
      .max(4)
      .refine(missing => new Set(missing).size === missing.length),
    providerCode: z.enum(BILLING_PROVIDER_CODES).nullable(),
    responseCode: z.literal([-3, -2, -1, 0, 1, 2, 3, 4, 5, 6, 7, 8, 12]).nullable(),
    subResponseCodeAndroid: z.enum(BILLING_SUB_CODES).nullable(),
    serverCode: z.enum(BILLING_SERVER_CODES).nullable(),
    serverRequestId: z.guid().nullable(),
    deviceModel: z
      .string()
      .regex(/^[A-Za-z0-9 ,._()+-]{1,64}$/)
      .nullish(),
    deviceRegion: z
      .string()
      .regex(/^[A-Z]{2}$/)
      .nullish(),
  }),
)
export type BillingDiagnosticEvent = z.infer<typeof BillingDiagnosticEventSchema>

export const BillingDiagnosticsInputSchema = lazySchema(() =>
  z.strictObject({ events: z.array(BillingDiagnosticEventSchema).min(1).max(10) }),
)
export type BillingDiagnosticsInput = z.infer<typeof BillingDiagnosticsInputSchema>

export const BillingDiagnosticsResponseSchema = lazySchema(() =>
  z.strictObject({ received: z.literal(true), receivedCount: z.int().min(1).max(10) }),
)
export type BillingDiagnosticsResponse = z.infer<typeof BillingDiagnosticsResponseSchema>
