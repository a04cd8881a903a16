import {
  BILLING_PRODUCTS,
  BILLING_PROVIDER_CODES,
  BILLING_SERVER_CODES,
  BILLING_SUB_CODES,
  BillingDiagnosticEventSchema,
  type BillingDiagnosticEvent,
} from '@/contract/billingDiagnostics'
import type { BillingFailureKind } from './normalizeBillingFailure'

/**
 * An event for the app's own screens, which explain the problem to the viewer. `family` is the kind of
 * failure, and is not sent to the service.
 */
export type BillingDiagnostic = BillingDiagnosticEvent & Readonly<{ family: BillingFailureKind | null }>

/** One step of a purchase, with the codes exactly as the store or the service returned them. */
export type BillingEventInput = Readonly<
  Pick<BillingDiagnosticEvent, 'eventName' | 'stage' | 'result'> &
    Partial<
      Pick<
        BillingDiagnosticEvent,
        'origin' | 'purchaseRequested' | 'attemptId' | 'durationMs' | 'serverRequestId'
      >
    > & {
      preparationMissing?: Readonly<BillingDiagnosticEvent['preparationMissing']>
      productId?: string | null
      providerCode?: string | null
      responseCode?: number | null
      subResponseCodeAndroid?: string | null
      serverCode?: string | null
    }
>

/** Data about the device and the app, which all events contain. */
export type BillingMetadata = Readonly<
  Pick<
    BillingDiagnosticEvent,
    | 'platform'
    | 'appVersion'
    | 'buildNumber'
    | 'runtimeVersion'
    | 'updateId'
    | 'osMajor'
    | 'sdkVersion'
    | 'deviceModel'
    | 'deviceRegion'
  >
>

const MAX_DURATION_MS = 86_400_000

/** Replaces a code that is not in `list` with "unrecognized", so that no unexpected text leaves the phone. */
export function billingAllowlisted<Code extends string>(
  value: unknown,
  list: readonly Code[],
): Code | 'unrecognized' | null {
  if (value === null || value === undefined) return null
  return list.find(code => code === value) ?? 'unrecognized'
}

/** Returns the event for `input`, or null if the service would refuse it. */
export function createBillingEvent(
  input: BillingEventInput,
  metadata: BillingMetadata,
  identity: Pick<BillingDiagnosticEvent, 'eventId' | 'occurredAt'>,
): BillingDiagnosticEvent | null {
  const { durationMs = null } = input
  const { responseCode } = BillingDiagnosticEventSchema.shape
  const event = {
    ...metadata,
    ...identity,
    schemaVersion: 1,
    attemptId: input.attemptId ?? null,
    eventName: input.eventName,
    stage: input.stage,
    origin: input.origin ?? 'recovery', // also for events that concern no page, such as a connection error
    result: input.result,
    purchaseRequested: input.purchaseRequested ?? false,
    durationMs: durationMs === null ? null : Math.min(Math.max(Math.round(durationMs), 0), MAX_DURATION_MS),
    productId: BILLING_PRODUCTS.find(id => id === input.productId) ?? null,
    preparationMissing: input.preparationMissing ?? [],
    providerCode: billingAllowlisted(input.providerCode, BILLING_PROVIDER_CODES),
    responseCode: responseCode.safeParse(input.responseCode).data ?? null,
    subResponseCodeAndroid: billingAllowlisted(input.subResponseCodeAndroid, BILLING_SUB_CODES),
    serverCode: billingAllowlisted(input.serverCode, BILLING_SERVER_CODES),
    serverRequestId: input.serverRequestId ?? null,
  }
  return BillingDiagnosticEventSchema.safeParse(event).data ?? null
}
