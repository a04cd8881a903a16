import { createStore } from '@/rules/createStore'
import type { BillingOrigin } from '@/contract/billingDiagnostics'
import type { CoinTopUp } from '@/contract/commerce'
import type { BillingDiagnostic, BillingEventInput } from '@/rules/wallet/billingEvent'
import type { BillingReporter } from '@/rules/wallet/createBillingReporter'
import type { PurchaseDoubt } from '@/rules/wallet/createPurchaseDoubt'
import type { RecoverySummary } from '@/rules/wallet/recoverStorePurchases'
import {
  outweighsPreparation,
  outweighsStoreFailure,
  storeFailureEvent,
} from '@/rules/wallet/shownDiagnostic'
import {
  storeFailureDetails,
  type StoreFailureDetails,
  type StoreFailureSource,
  type StoreNotice,
} from '@/rules/wallet/storeFailure'
import type { StoreProduct } from '@/rules/wallet/storePrices'

/** What screens see of the store and of the purchase under way. */
export interface StoreState {
  connected: boolean
  products: readonly StoreProduct[]
  /** The coin pack that is being bought, or null. */
  busy: string | null
  notice: string | null
  noticeKind: StoreNotice | null
  error: string | null
  /** The service's code behind `error`, or null. */
  errorCode: string | null
  failedOrderId: string | null
  lastFailure: StoreFailureDetails | null
  /** What the viewer is told of trouble. */
  diagnostic: BillingDiagnostic | null
  /** Set where the store's country takes no payments in apps. */
  paymentBlock: BillingDiagnostic | null
  storefrontPending: boolean
  /** A payment window may have opened for the current attempt. */
  purchaseRequested: boolean
  /** What the last purchase ended with, until the screen has told it. */
  order: CoinTopUp | null
  recovery: RecoverySummary | null
  /** A reported purchase is being settled with the service. */
  verifying: boolean
  /** It is paid, and whoever waits for its coins is being told. */
  paid: boolean
  processing: boolean
}

interface DeskOptions {
  google: boolean
  doubt: PurchaseDoubt
  reporter: BillingReporter
}

/** One purchase that somebody began. */
export interface Attempt {
  id: string | null
  productId: string | null
}

const FIRST: StoreState = {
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
  paid: false,
  processing: false,
}

/** What is known of one viewer's purchases, and what the screens are told of it. */
export function createPurchaseState({ google, doubt, reporter }: DeskOptions) {
  const state = createStore(FIRST)

  /** What the steps of a purchase need to know of each other; nobody sees it. */
  const now = {
    closed: false,
    buyInFlight: false,
    creditedSinceBuy: false,
    /** The latest one. */
    attempt: { id: null, productId: null } as Attempt,
    /** The same, while the store has not taken the request yet. */
    requesting: null as Attempt | null,
  }

  /** Whoever has left sees nothing change; what is under way still comes to its end. */
  function show(changes: Partial<StoreState>) {
    if (!now.closed) state.set({ ...state.get(), ...changes })
  }
  const standing = () => ({ google, doubt: doubt.now() })

  /** A late answer to an earlier purchase says nothing about the one that was credited since. */
  const settledSince = () => now.creditedSinceBuy && !now.buyInFlight

  function diagnose(input: BillingEventInput): BillingDiagnostic | null {
    const event = reporter.record(input)
    if (!event || outweighsPreparation(state.get().diagnostic, event, standing())) return event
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
    if (now.closed) return
    const failure = storeFailureDetails(error, source)
    show({ lastFailure: failure })
    const ofPurchase = source === 'purchase_callback' || source === 'purchase_request'
    const input = {
      ...storeFailureEvent(failure),
      attemptId,
      origin,
      purchaseRequested: purchaseRequested ?? (ofPurchase || state.get().purchaseRequested),
    }
    const event = reporter.record(input, typeof error === 'object' ? error : null)
    if (!event || source === 'finish_transaction' || settledSince()) return
    if (!outweighsStoreFailure(state.get().diagnostic, failure, standing())) show({ diagnostic: event })
  }

  /** The request counts as made for as long as nobody knows what became of it. */
  function forgetRequest() {
    if (!doubt.now()) show({ purchaseRequested: false })
  }

  function release() {
    now.buyInFlight = false
    show({ busy: null })
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    now,
    show,
    settledSince,
    record: reporter.record,
    diagnose,
    reportFailure,
    forgetRequest,
    release,
  }
}

export type PurchaseState = ReturnType<typeof createPurchaseState>
