import type { CoinTopUp } from '@/contract/commerce'
import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import type { StoreClient } from '@/platform/purchases'
import { answerWithin } from '@/rules/answerWithin'
import type { PurchaseDoubt } from '@/rules/wallet/createPurchaseDoubt'
import type { SettleQueue } from '@/rules/wallet/createSettleQueue'
import { recoverStorePurchases, type RecoverySummary } from '@/rules/wallet/recoverStorePurchases'
import {
  FINAL_ERRORS,
  redeemStorePurchase,
  SETTLED_ON_SERVER,
  type RedeemPurchaseContext,
} from '@/rules/wallet/redeemStorePurchase'
import {
  errorCode,
  storeErrorOutcome,
  storeFailureDetails,
  storeLookupRetryable,
  storeOutcomeCopy,
} from '@/rules/wallet/storeFailure'
import { storePriceOf, type StoreProduct } from '@/rules/wallet/storePrices'
import { purchaseKey, storeIntentScope, type StorePurchase } from '@/rules/wallet/storePurchase'
import { PRODUCT_RETRY_MS, STORE_CONNECT_TIMEOUT_MS } from '@/rules/wallet/storeReadiness'
import type { PurchaseState } from './createPurchaseState'

export interface SettlementServices extends Pick<
  RedeemPurchaseContext,
  'platform' | 'viewerId' | 'api' | 'intents'
> {
  doubt: PurchaseDoubt
  locale: () => UiLocale
  wait: (ms: number) => Promise<unknown>
}

interface SettlementOptions extends SettlementServices {
  client: () => StoreClient
  queue: SettleQueue
  /** Calls all listeners for credited coins and waits for them. */
  notifyCredited: (order: CoinTopUp) => Promise<void>
}

/**
 * Error codes for purchases of another account. The store may list them, because several accounts can be used
 * on one phone.
 */
const OTHER_ACCOUNT_ERRORS: readonly string[] = ['STORE_ACCOUNT_MISMATCH', 'STORE_TRANSACTION_OWNED']

/**
 * Settles purchases: first the service adds the coins, then the app tells the store that the purchase is
 * complete.
 */
export function createPurchaseSettler(
  state: PurchaseState,
  { platform, viewerId, intents, api, doubt, locale, wait, client, queue, notifyCredited }: SettlementOptions,
) {
  const google = platform === 'GOOGLE'

  /**
   * True if an error concerns a purchase of another account, so that this viewer doesn't need to see it.
   * False while the viewer is buying, because then every error is shown.
   */
  const isOtherAccountError = (code: string) =>
    OTHER_ACCOUNT_ERRORS.includes(code) && !state.flags.buyInFlight

  const verificationEvent = { eventName: 'verification_result', stage: 'verify' } as const

  const verify: RedeemPurchaseContext['api'] = async (path, call) => {
    try {
      const order = await api(path, call)
      const result =
        order.status === 'PAID' ? 'success_observed' : order.status === 'PENDING' ? 'pending' : 'unresolved'
      state.record({ ...verificationEvent, result, purchaseRequested: true })
      return order
    } catch (failure) {
      const serverCode = errorCode(failure)
      // Both functions report the event, but only `diagnose` also shows the problem to the viewer.
      const report = isOtherAccountError(serverCode) ? state.record : state.diagnose
      report({ ...verificationEvent, result: 'unresolved', purchaseRequested: true, serverCode })
      throw failure
    }
  }

  async function finish(purchase: StorePurchase) {
    try {
      await client().finish(purchase)
    } catch (failure) {
      state.reportFailure(failure, 'finish_transaction')
      throw failure
    }
  }

  const createRedeemContext = (products: readonly StoreProduct[] = []): RedeemPurchaseContext => ({
    platform,
    viewerId,
    intents,
    api: verify,
    finish,
    priceOf: id => storePriceOf([...products, ...state.get().products], id),
  })

  /** Tells the store again that a credited purchase is complete. Otherwise the store may refund it. */
  async function finishAgain(purchase: StorePurchase) {
    try {
      await finish(purchase)
      await intents.clearIntent(viewerId, storeIntentScope(platform, purchase))
    } catch {
      // The store lists the purchase again, so the next recovery retries this.
    }
  }

  async function settle(purchase: StorePurchase) {
    const key = purchaseKey(purchase)
    // The store has reported a purchase again that is already settled.
    if (queue.done(key)) {
      await finishAgain(purchase)
      return state.release()
    }
    state.show({
      verifying: true,
      error: null,
      errorCode: null,
      notice: null,
      noticeKind: null,
      failedOrderId: null,
    })
    let isSettled = false
    try {
      const { status, order } = await redeemStorePurchase({ ...createRedeemContext(), purchase })
      isSettled = status !== 'PENDING'
      // `doubt` remembers that the viewer may have paid, until the result is known.
      if (isSettled) {
        queue.mark(key)
        doubt.settled(purchase.productId, purchase.transactionDate)
        state.forgetRequest()
      } else doubt.uncertain()

      if (status === 'PAID') {
        state.flags.creditedSinceBuy = true
        state.show({ diagnostic: null, order, crediting: true })
        await notifyCredited(order)
      } else if (status === 'CLOSED') state.show({ order })
      else {
        state.diagnose({ ...verificationEvent, result: 'pending', purchaseRequested: true })
        state.show({ notice: storeOutcomeCopy('pending', locale()), noticeKind: 'pending' })
      }
    } catch (failure) {
      const code = errorCode(failure)
      if (FINAL_ERRORS.includes(code)) queue.mark(key)
      if (!isOtherAccountError(code)) {
        if (!isSettled) doubt.uncertain()
        state.show({
          error: errorMessage(failure, locale()),
          errorCode: code || null,
          failedOrderId: purchase.transactionId || null,
        })
      }
    }
    state.show({ verifying: false, crediting: false })
    state.release()
    // If the result of an earlier purchase is still unknown, asks the store for it.
    if (isSettled && doubt.now() && !state.flags.closed) void recover(false)
  }

  async function listUnfinished(): Promise<readonly StorePurchase[]> {
    const store = client()
    try {
      return await store.unfinished()
    } catch (firstFailure) {
      const details = storeFailureDetails(firstFailure, 'recovery_query')
      const { code, responseCode } = details
      const isTemporary = storeLookupRetryable(details) || code === 'service-error'
      if (!google || !isTemporary) throw firstFailure
      await wait(PRODUCT_RETRY_MS)
      if (state.flags.closed) throw firstFailure
      const timeoutError =
        firstFailure instanceof Error ? firstFailure : new Error('The store did not answer.')
      const unfinished = await answerWithin(store.unfinished(), STORE_CONNECT_TIMEOUT_MS, timeoutError)
      const { purchaseRequested } = state.get()
      // Reports which failure the retry has solved.
      state.record({
        eventName: 'store_result',
        stage: 'verify',
        result: 'success_observed',
        purchaseRequested,
        providerCode: code,
        responseCode,
      })
      return unfinished
    }
  }

  /** Loads the prices to send with the purchases. Without them, the service still adds the coins. */
  async function loadPurchasedProducts(purchases: readonly StorePurchase[]) {
    if (!google || !purchases.length) return []
    try {
      return await client().products([...new Set(purchases.map(({ productId }) => productId))])
    } catch (failure) {
      state.reportFailure(failure, 'product_query')
      return []
    }
  }

  function showNothingCredited({ pending }: RecoverySummary) {
    if (pending > 0 || doubt.now()) {
      state.diagnose({
        ...verificationEvent,
        result: pending > 0 ? 'pending' : 'unresolved',
        purchaseRequested: true,
      })
      return
    }
    state.record({
      eventName: 'store_result',
      stage: 'verify',
      result: 'success_observed',
      purchaseRequested: false,
    })
    const { diagnostic } = state.get()
    // The viewer has no open purchase, so problems with earlier purchases are solved.
    const isResolved =
      diagnostic !== null &&
      (diagnostic.stage === 'verify' || diagnostic.result === 'cancelled' || diagnostic.purchaseRequested)
    state.show({
      diagnostic: isResolved ? null : diagnostic,
      purchaseRequested: false,
      error: null,
      errorCode: null,
      notice: null,
      noticeKind: 'nothing_to_restore',
    })
  }

  const forgetNothingFound = () => {
    if (state.get().noticeKind === 'nothing_to_restore') state.show({ noticeKind: null })
  }

  /** Removes messages that were shown before the coins were credited. */
  const clearMessages = () =>
    state.show({ error: null, errorCode: null, notice: null, noticeKind: null, failedOrderId: null })

  /**
   * Settles the purchases that the store lists as unfinished. If `announce` is true, also tells the viewer
   * when there are none.
   */
  async function recoverNow(announce: boolean): Promise<RecoverySummary | null> {
    if (announce) forgetNothingFound()
    let unfinished: readonly StorePurchase[]
    try {
      unfinished = await listUnfinished()
    } catch (failure) {
      state.reportFailure(failure, 'recovery_query')
      throw failure
    }
    if (state.flags.closed) return null
    const openPurchases = unfinished.filter(purchase => !queue.done(purchaseKey(purchase)))
    for (const purchase of unfinished) if (!openPurchases.includes(purchase)) await finishAgain(purchase)

    const recoveryResult = await recoverStorePurchases({
      ...createRedeemContext(await loadPurchasedProducts(openPurchases)),
      purchases: openPurchases,
      settled: queue.mark,
    })
    const { credited, pending } = recoveryResult
    const failed = recoveryResult.failed.filter(({ code }) => !isOtherAccountError(code))
    // True when another account has an open purchase of the pack that the viewer wants. After one of
    // `FINAL_ERRORS`, the purchase has been finished and the pack can be bought again.
    const isTaken = recoveryResult.failed.some(
      ({ productId, code }) =>
        isOtherAccountError(code) &&
        !FINAL_ERRORS.includes(code) &&
        productId === state.flags.attempt.productId,
    )
    const summary = { credited, pending, failed }
    if (credited.length || pending || failed.length) forgetNothingFound()
    // After any other failure, the viewer may have paid without getting the coins.
    const knownCodes = [...SETTLED_ON_SERVER, ...FINAL_ERRORS, ...OTHER_ACCOUNT_ERRORS]
    if (pending || failed.some(({ code }) => !knownCodes.includes(code))) doubt.uncertain()
    if (!pending && !failed.length) {
      doubt.nothingOpen()
      state.forgetRequest()
      // `failed` leaves out purchases of other accounts. If only those have failed, the viewer doesn't need
      // to see the error.
      if (recoveryResult.failed.length && state.get().diagnostic?.stage === 'verify')
        state.show({ diagnostic: null })
    }
    if (credited.length) {
      state.flags.creditedSinceBuy = true
      state.show({ diagnostic: null })
      if (!pending && !failed.length) clearMessages()
    }
    for (const order of credited) await notifyCredited(order)
    if (announce && !credited.length && !failed.length) {
      showNothingCredited(summary)
      if (isTaken) state.show({ notice: storeOutcomeCopy('taken', locale()), noticeKind: 'taken' })
    }
    // The page shows the credited coins in `recovery`. Reconnecting often starts a second recovery, which
    // finds nothing. It keeps the coins of the first one, so that the page still shows them.
    const earlierCredited = announce ? [] : (state.get().recovery?.credited ?? [])
    state.show({ recovery: { ...summary, credited: credited.length ? credited : earlierCredited } })
    return summary
  }

  async function recover(announce: boolean): Promise<RecoverySummary | null> {
    try {
      return await queue.run(() => recoverNow(announce))
    } catch (failure) {
      // After a credited purchase, the viewer doesn't need to know that an automatic recovery failed.
      if (announce || !state.creditedSinceAttempt()) {
        const error = storeOutcomeCopy(storeErrorOutcome(failure), locale())
        state.show({ error, errorCode: errorCode(failure) || null })
      }
      return null
    }
  }

  return { settle, recover }
}
