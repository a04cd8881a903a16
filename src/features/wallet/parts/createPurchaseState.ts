import { createStore } from '@/rules/createStore'
import type { BillingOrigin } from '@/contract/billingDiagnostics'
import type { CoinTopUp } from '@/contract/commerce'
import type { BillingDiagnostic, BillingEventInput } from '@/rules/wallet/createBillingEvent'
import type { BillingReporter } from '@/rules/wallet/createBillingReporter'
import type { PurchaseDoubt } from '@/rules/wallet/createPurchaseDoubt'
import type { RecoverySummary } from '@/rules/wallet/recoverStorePurchases'
import {
  keepsDiagnosticAfterPreparation,
  keepsDiagnosticAfterStoreFailure,
  createStoreFailureEvent,
} from '@/rules/wallet/shownDiagnostic'
import {
  storeFailureDetails,
  type StoreFailureDetails,
  type StoreFailureSource,
  type StoreNotice,
} from '@/rules/wallet/storeFailure'
import type { StoreProduct } from '@/rules/wallet/storePrices'

/** The state of the store and of the running purchase, as pages read it. */
export interface AppStoreState {
  connected: boolean
  products: readonly StoreProduct[]
  /** Id of the pack that is being bought, or null. */
  busy: string | null
  notice: string | null
  noticeKind: StoreNotice | null
  error: string | null
  /** The service's error code that `error` explains, or null. */
  errorCode: string | null
  failedOrderId: string | null
  lastFailure: StoreFailureDetails | null
  /** The problem to explain to the viewer, or null. */
  diagnostic: BillingDiagnostic | null
  /** Set when the store's country doesn't allow payments in apps. */
  paymentBlock: BillingDiagnostic | null
  storefrontPending: boolean
  /** True when a payment window may have opened for the viewer's latest purchase. */
  purchaseRequested: boolean
  /** The top-up of the last purchase. Null again once a page has shown its result. */
  order: CoinTopUp | null
  recovery: RecoverySummary | null
  /** True while the service verifies a purchase. */
  verifying: boolean
  /** True while the pages reload the balance after coins were added. */
  crediting: boolean
  processing: boolean
}

interface PurchaseStateOptions {
  google: boolean
  doubt: PurchaseDoubt
  reporter: BillingReporter
}

/** The viewer's attempt to buy a coin pack. Each diagnostic event about the attempt contains its `id`. */
export interface PurchaseAttempt {
  id: string | null
  productId: string | null
}

const INITIAL_STATE: AppStoreState = {
  connected: false,
  products: [],
  busy: null,
  notice: null,
  noticeKind: null,
  error: null,
  errorCode: null,
  failedOrderId: null,
  lastFailure: null,
  diagnostic: null,
  paymentBlock: null,
  storefrontPending: true,
  purchaseRequested: false,
  order: null,
  recovery: null,
  verifying: false,
  crediting: false,
  processing: false,
}

/** Creates the state that all steps of a viewer's purchases share. */
export function createPurchaseState({ google, doubt, reporter }: PurchaseStateOptions) {
  const state = createStore(INITIAL_STATE)

  // Data that the steps of a purchase share, but that is not shown to the viewer.
  const flags = {
    closed: false,
    buyInFlight: false,
    creditedSinceBuy: false,
    /** The purchase that the viewer started last. */
    attempt: { id: null, productId: null } as PurchaseAttempt,
    /** The attempt whose request to the store is still running, or null. */
    requesting: null as PurchaseAttempt | null,
  }

  /** Updates the state that pages show, unless the connection has been closed. */
  function show(changes: Partial<AppStoreState>) {
    if (!flags.closed) state.set({ ...state.get(), ...changes })
  }
  const getPurchaseContext = () => ({ google, doubt: doubt.now() })

  /**
   * True when a purchase was credited after the viewer last started one. The store's late errors are then
   * ignored.
   */
  const creditedSinceAttempt = () => flags.creditedSinceBuy && !flags.buyInFlight

  /** Reports an event and updates the problem that the viewer sees, unless that one is more important. */
  function diagnose(input: BillingEventInput): BillingDiagnostic | null {
    const event = reporter.record(input)
    if (!event || keepsDiagnosticAfterPreparation(state.get().diagnostic, event, getPurchaseContext()))
      return event
    show(
      event.result === 'success_observed'
        ? { diagnostic: null, error: null, errorCode: null }
        : { diagnostic: event },
    )
    return event
  }

  interface FailureFacts {
    attemptId?: string | null
    origin?: BillingOrigin
    purchaseRequested?: boolean
  }

  function reportFailure(
    error: unknown,
    source: StoreFailureSource,
    { attemptId = null, origin = 'recovery', purchaseRequested }: FailureFacts = {},
  ) {
    if (flags.closed) return
    const failure = storeFailureDetails(error, source)
    show({ lastFailure: failure })
    const isPurchaseFailure = source === 'purchase_callback' || source === 'purchase_request'
    const input = {
      ...createStoreFailureEvent(failure),
      attemptId,
      origin,
      purchaseRequested: purchaseRequested ?? (isPurchaseFailure || state.get().purchaseRequested),
    }
    // With the error as the key, a second report about the same error gets the same event id.
    const event = reporter.record(input, typeof error === 'object' ? error : null)
    // A purchase is finished at the store only after its result is final, so the viewer needs no message.
    if (!event || source === 'finish_transaction' || creditedSinceAttempt()) return
    if (!keepsDiagnosticAfterStoreFailure(state.get().diagnostic, failure, getPurchaseContext()))
      show({ diagnostic: event })
  }

  /** Resets `purchaseRequested`, unless the result of a payment is still unknown. */
  function forgetRequest() {
    if (!doubt.now()) show({ purchaseRequested: false })
  }

  /** Lets the viewer start another purchase. */
  function release() {
    flags.buyInFlight = false
    show({ busy: null })
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    flags,
    show,
    creditedSinceAttempt,
    record: reporter.record,
    diagnose,
    reportFailure,
    forgetRequest,
    release,
  }
}

export type PurchaseState = ReturnType<typeof createPurchaseState>
