import type { BillingOrigin } from '@/contract/billingDiagnostics'
import type { CoinTopUp } from '@/contract/commerce'
import { fieldOf } from '@/copy/errorKind'
import type { Purchases, StoreClient } from '@/platform/purchases'
import { delay } from '@/rules/runLater'
import type { BillingEventInput } from '@/rules/wallet/createBillingEvent'
import type { BillingReporter } from '@/rules/wallet/createBillingReporter'
import { createSettleQueue } from '@/rules/wallet/createSettleQueue'
import {
  checkoutMayHaveOpened,
  errorCode,
  storeErrorOutcome,
  storeFailureDetails,
  storeOutcomeCopy,
} from '@/rules/wallet/storeFailure'
import { isChinaPlayStorefront, STOREFRONT_BLOCK_INPUT } from '@/rules/wallet/storefrontBlock'
import { STORE_PRODUCT_PREFIX, type StorePurchase } from '@/rules/wallet/storePurchase'
import { STORE_CONNECT_TIMEOUT_MS } from '@/rules/wallet/storeReadiness'
import { createProductLoader } from './createProductLoader'
import { createPurchaseState } from './createPurchaseState'
import { createPurchaseSettler, type SettlementServices } from './createPurchaseSettler'

interface StoreServices extends Omit<SettlementServices, 'wait'> {
  purchases: Purchases
  reporter: BillingReporter
  /**
   * Called before the payment window opens. Links the purchase to the advertising campaign that led to it. If
   * it returns false, the window doesn't open, and no error is shown.
   */
  prepareCheckout: (product: { productId: string; store: 'google'; coinAmount: number }) => Promise<boolean>
  clock?: () => number
  wait?: (ms: number) => Promise<unknown>
}

type CreditListener = (order: CoinTopUp) => unknown

/**
 * After the payment window has closed, the app searches for a late payment twice. These are the delays before
 * each search.
 */
const PAYMENT_SEARCH_DELAYS_MS = [500, 10_000]

/**
 * Connects one viewer to the phone's app store. Sells coin packs, and makes sure that the viewer gets the
 * coins of every pack that was paid for, even if a response is lost or the app is killed. A purchase takes
 * these steps:
 *
 * 1. `buy` stores that the viewer may have paid (`doubt`), then opens the payment window.
 * 2. The store calls `onPurchase`, and lists the purchase as unfinished until step 4.
 * 3. `settle` sends the purchase to the service, which adds the coins. The request carries a stored
 *    idempotency key, so repeating it adds nothing.
 * 4. `settle` finishes the purchase at the store, deletes the key, and resets `doubt`.
 * 5. `notifyCredited` makes the pages reload the balance.
 *
 * If step 3 or 4 is missing, `recover` continues with the purchases that the store lists as unfinished. It
 * runs when the store is first connected, so also after the next start of the app, and when the viewer returns
 * to the app.
 */
export function createStoreConnection({
  purchases,
  reporter,
  prepareCheckout,
  clock = Date.now,
  wait = delay,
  ...services
}: StoreServices) {
  const { platform, doubt, locale } = services
  const google = platform === 'GOOGLE'
  const state = createPurchaseState({ google, doubt, reporter })
  const { flags, show } = state
  const queue = createSettleQueue(processing => show({ processing }))
  const creditListeners = new Set<CreditListener>()
  let openedClient: StoreClient | null = null
  let recoveryStarted = false
  let storefrontAsked = false
  // True from a connection error until the next attempt to connect.
  let unreachable = false

  const client = () =>
    (openedClient ??= purchases.open({ onConnected, onPurchase, onPurchaseError, onStoreError }))

  async function notifyCredited(order: CoinTopUp) {
    // Loops over a copy of the list. A listener that is added during these calls must not be called for this
    // purchase.
    const listeners = Array.from(creditListeners)
    // Runs all listeners at once, so that all pages reload the balance at the same time.
    await Promise.all(listeners.map(listener => listener(order)))
  }

  // `recover(true)` also tells the viewer when there is no unfinished purchase.
  const { settle, recover } = createPurchaseSettler(state, {
    ...services,
    wait,
    client,
    queue,
    notifyCredited,
  })
  const loadProducts = createProductLoader(state, { google, client, clock, wait })

  /* Events from the store, ignored after `close`. */

  function onConnected() {
    if (flags.closed) return
    unreachable = false
    show({ connected: true })
    if (!recoveryStarted) {
      recoveryStarted = true
      void recover(false)
    }
    if (google && !storefrontAsked) {
      storefrontAsked = true
      void checkStorefront()
    }
  }

  function onPurchase(purchase: StorePurchase) {
    if (flags.closed) return
    const { productId, purchaseState } = purchase
    const event = { eventName: 'store_result', stage: 'store_result', purchaseRequested: true } as const
    if (purchaseState === 'pending') state.diagnose({ ...event, result: 'pending', productId })
    else state.record({ ...event, result: 'success_observed', productId })
    void queue.run(() => settle(purchase))
  }

  function onPurchaseError(error: unknown) {
    if (flags.closed) return
    const active = flags.buyInFlight || flags.requesting !== null || state.get().purchaseRequested
    const outcome = storeErrorOutcome(error)
    // The store also reports failures that concern no purchase, such as an unknown country. Those are ignored
    // here. A cancellation always concerns a purchase, even if `buy` has already ended.
    if (!active && outcome !== 'cancelled' && !fieldOf(error, 'productId')) return
    const { code } = storeFailureDetails(error, 'purchase_callback')
    const mayHaveOpened = checkoutMayHaveOpened(code, active)
    // `doubt` remembers that the viewer may have paid, until the result is known.
    const purchaseRequested = mayHaveOpened || doubt.now()
    const isAlreadyCredited = state.creditedSinceAttempt()
    state.reportFailure(error, 'purchase_callback', { purchaseRequested })

    // Without a running request, the error is taken for a late report about the credited purchase. During a
    // request, that purchase may be an earlier one, so `doubt` remembers that the new one may be paid, too.
    const isLateError = isAlreadyCredited && !flags.requesting
    if (outcome === 'cancelled') doubt.cancelled()
    else if (mayHaveOpened && !isLateError) doubt.uncertain()
    // The viewer can already buy again. `buy` itself handles the end of a request that is still running.
    if (isAlreadyCredited) return

    if (purchaseRequested) show({ purchaseRequested: true })
    if (outcome === 'cancelled') state.forgetRequest()
    state.release()
    // The notices ask the viewer to check for a payment, so they are shown only if there may be one.
    show({ notice: purchaseRequested ? storeOutcomeCopy(outcome, locale()) : null, noticeKind: outcome })
    if (outcome === 'owned') void recover(true)
    else void lookForPayment()
  }

  /**
   * Finds a payment that the viewer completed in the bank's app after the payment window had closed. The
   * store had reported that purchase as cancelled.
   */
  async function lookForPayment() {
    for (const ms of PAYMENT_SEARCH_DELAYS_MS) {
      await wait(ms)
      if (flags.closed || flags.buyInFlight) return
      await recoverQuietly()
    }
  }

  /** Like `recover(false)`, but shows nothing if the store doesn't respond or lists no unfinished purchase. */
  async function recoverQuietly() {
    const unfinished = await client()
      .unfinished()
      .catch(() => []) // the next search or app start finds the payment
    if (unfinished.length) await recover(false)
  }

  function onStoreError(error: unknown) {
    unreachable = true
    state.reportFailure(error, 'store_callback')
    if (state.creditedSinceAttempt()) return
    show({ error: storeOutcomeCopy(storeErrorOutcome(error), locale()), errorCode: null })
  }

  async function checkStorefront() {
    // `topUpGuidance` returns nothing until the country is known, but for no longer than this.
    const timer = setTimeout(() => show({ storefrontPending: false }), STORE_CONNECT_TIMEOUT_MS)
    const country = await client()
      .storefront()
      .catch(() => null) // without a known country, payments stay allowed
    clearTimeout(timer)
    if (!flags.closed && isChinaPlayStorefront(platform, country)) {
      // The reported event, with which pages explain why nothing can be bought.
      const blockEvent = state.record(STOREFRONT_BLOCK_INPUT)
      if (blockEvent) show({ paymentBlock: blockEvent, diagnostic: state.get().diagnostic ?? blockEvent })
    }
    show({ storefrontPending: false })
  }

  /* Called by pages */

  /**
   * Starts the purchase of a coin pack, and resolves before the purchase has ended. `busy` in the state stays
   * set until the store reports the result.
   */
  async function buy(
    packId: string,
    productId: string,
    accountToken: string,
    origin: Exclude<BillingOrigin, 'recovery'> = 'coins',
  ) {
    if (flags.buyInFlight || queue.isProcessing()) return
    const attempt = { id: reporter.attemptId(), productId }
    const facts = { origin, attemptId: attempt.id }
    Object.assign(flags, { buyInFlight: true, creditedSinceBuy: false, attempt, requesting: attempt })
    state.record({
      eventName: 'attempt_started',
      stage: 'checkout',
      result: 'success_observed',
      productId,
      ...facts,
    })
    show({
      purchaseRequested: false,
      diagnostic: null,
      lastFailure: null,
      busy: packId,
      error: null,
      errorCode: null,
      notice: null,
      noticeKind: null,
      failedOrderId: null,
    })

    let checkoutRequested = false
    try {
      const coinAmount = Number(productId.slice(STORE_PRODUCT_PREFIX.length))
      // The app sells coins only through Google Play, so `platform` is always "GOOGLE".
      const isPrepared = await prepareCheckout({ productId, store: 'google', coinAmount })
      // `isPrepared` is false if the viewer has changed meanwhile, so no error is shown.
      if (flags.closed || !isPrepared) return state.release()
      // Stores that the viewer may have paid, in case the app is killed before the result is known.
      doubt.checkoutStarted(productId)
      checkoutRequested = true
      show({ purchaseRequested: true })
      await client().buy(productId, accountToken)
    } catch (failure) {
      const { code } = storeFailureDetails(failure, 'purchase_request')
      // `true` means that a purchase is running.
      const mayHaveOpened = checkoutRequested && checkoutMayHaveOpened(code, true)
      if (checkoutRequested)
        state.reportFailure(failure, 'purchase_request', { ...facts, purchaseRequested: mayHaveOpened })
      const outcome = storeErrorOutcome(failure)
      if (mayHaveOpened && outcome !== 'cancelled') doubt.uncertain()
      if (flags.closed || flags.attempt !== attempt) return
      if (!checkoutRequested) {
        const event = { eventName: 'preparation_result', stage: 'checkout', result: 'unresolved' } as const
        state.diagnose({ ...event, serverCode: errorCode(failure), ...facts })
      } else if (!mayHaveOpened || outcome === 'cancelled') {
        doubt.cancelled()
        state.forgetRequest()
      }
      state.release()
      show({ notice: storeOutcomeCopy(outcome, locale()), noticeKind: outcome })
    } finally {
      if (flags.requesting === attempt) flags.requesting = null
    }
  }

  async function reconnect(): Promise<boolean> {
    const { notice, noticeKind } = state.get()
    // The text in `notice` stays, so its kind stays, too. Kinds without a text are removed.
    const keptNoticeKind = notice ? noticeKind : null
    unreachable = false
    show({ lastFailure: null, diagnostic: null, error: null, errorCode: null, noticeKind: keptNoticeKind })
    try {
      return await client().reconnect()
    } catch (failure) {
      state.reportFailure(failure, 'reconnect')
      return false
    }
  }

  return {
    platform,
    get: state.get,
    subscribe: state.subscribe,
    /** Connects to the store. Needed only to buy coins or to find interrupted purchases. */
    open() {
      client()
      if (unreachable) void reconnect()
    },
    /**
     * Call when the app returns to the foreground or goes online again, because a payment may have gone
     * through meanwhile, even one that the store had reported as cancelled.
     */
    async recheckPurchases() {
      if (!openedClient || flags.buyInFlight) return
      await (doubt.now() ? recover(false) : recoverQuietly())
    },
    close() {
      flags.closed = true
      reporter.dispose()
      // Disconnects from the store only after a running purchase has been completed.
      void queue.run(async () => openedClient?.close())
    },
    /**
     * Returns whether a purchase is being processed now. `processing` in the state may be one render behind.
     */
    isProcessing: queue.isProcessing,
    loadProducts,
    buy,
    reconnect,
    restore() {
      recoveryStarted = true
      return recover(true)
    },
    diagnose: state.diagnose,
    note: (input: BillingEventInput) => void state.record(input),
    dismissDiagnostic: () =>
      show({ diagnostic: null, error: null, errorCode: null, notice: null, noticeKind: null }),
    clearOrder: () => show({ order: null }),
    /** Calls `listener` with each credited purchase and waits for it. Returns the unsubscribe function. */
    onCredited(listener: CreditListener): () => void {
      creditListeners.add(listener)
      return () => void creditListeners.delete(listener)
    },
  }
}

export type StoreConnection = ReturnType<typeof createStoreConnection>
