import type { BillingDiagnostic, BillingEventInput } from './createBillingEvent'
import { storeErrorOutcome, type StoreFailureDetails } from './storeFailure'

type Shown = BillingDiagnostic | null

/** Facts about the purchase that decide whether a new event replaces the problem on the screen. */
interface PurchaseContext {
  google: boolean
  /** True when the viewer may have paid in a checkout whose result is unknown. */
  doubt: boolean
}

const isWarning = ({ eventName }: BillingDiagnostic) => eventName === 'finish_warning'

const isLive = (diagnostic: Shown): diagnostic is BillingDiagnostic =>
  diagnostic !== null &&
  !isWarning(diagnostic) &&
  diagnostic.result !== 'cancelled' &&
  diagnostic.result !== 'success_observed'

const isFailure = ({ stage, result }: BillingDiagnostic) => stage !== 'prepare' && result !== 'pending'

/**
 * Call before the screen shows a new event, unless the event is a failure that the store reports. Returns
 * true if the screen keeps showing the earlier problem instead. This is possible only if the event is about
 * getting the store ready.
 */
export function keepsDiagnosticAfterPreparation(
  diagnostic: Shown,
  { eventName, stage, result }: BillingDiagnostic,
  { google, doubt }: PurchaseContext,
): boolean {
  if (!isLive(diagnostic)) return false
  const isNotReady = stage === 'prepare' && result === 'unresolved'
  if (isNotReady) return isFailure(diagnostic) || (google && diagnostic.purchaseRequested)
  const isUnsolved = isFailure(diagnostic) || diagnostic.result === 'pending'
  const isReady = eventName === 'preparation_result' && result === 'success_observed'
  // Even when the store is ready, it may still be unknown whether the viewer has paid.
  const mayHavePaid = diagnostic.purchaseRequested || (google && diagnostic.stage === 'verify' && doubt)
  return isReady && isUnsolved && mayHavePaid
}

/**
 * Call when the store reports a failure. Returns true if the screen keeps showing the earlier problem
 * instead. This is possible only if the failure concerns no purchase, for example while prices load.
 */
export function keepsDiagnosticAfterStoreFailure(
  diagnostic: Shown,
  { source, responseCode }: StoreFailureDetails,
  { google, doubt }: PurchaseContext,
): boolean {
  const concernsNoPurchase = source === 'product_query' || source === 'store_callback'
  if (!google || !isLive(diagnostic) || !concernsNoPurchase) return false
  const isBillingUnavailable = responseCode === 3
  return diagnostic.purchaseRequested || (diagnostic.stage === 'verify' && (!isBillingUnavailable || doubt))
}

/**
 * True when only the prices were missing. `preparationMissing` then contains "products", or "packs" if the
 * packs had not loaded either, but never both.
 */
const lacksOnlyPrices = ({ preparationMissing }: BillingDiagnostic) =>
  preparationMissing.length === 1 && preparationMissing.every(part => part === 'products' || part === 'packs')

/** Returns true if the problem on the screen is solved once the store's prices have loaded. */
export const isDiagnosticResolvedByPrices = (diagnostic: Shown): boolean =>
  diagnostic !== null &&
  !diagnostic.purchaseRequested &&
  (diagnostic.stage === 'products' || (diagnostic.stage === 'prepare' && lacksOnlyPrices(diagnostic)))

const STAGES = {
  product_query: 'products',
  recovery_query: 'verify',
  store_callback: 'connect',
  reconnect: 'connect',
  purchase_callback: 'store_result',
  purchase_request: 'store_result',
} as const

const RESULTS = {
  cancelled: 'cancelled',
  pending: 'pending',
  owned: 'pending',
  unavailable: 'unresolved',
  failed: 'unresolved',
} as const

export function createStoreFailureEvent(
  failure: StoreFailureDetails,
): Pick<
  BillingEventInput,
  'eventName' | 'stage' | 'result' | 'providerCode' | 'responseCode' | 'subResponseCodeAndroid'
> {
  const { source, code, responseCode, subResponseCodeAndroid } = failure
  const codes = { providerCode: code, responseCode, subResponseCodeAndroid }
  if (source === 'finish_transaction') {
    return { eventName: 'finish_warning', stage: 'finish', result: 'failure', ...codes }
  }
  const result = RESULTS[storeErrorOutcome(failure)]
  return { eventName: 'store_result', stage: STAGES[source], result, ...codes }
}
