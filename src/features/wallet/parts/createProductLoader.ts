import { isDiagnosticResolvedByPrices } from '@/rules/wallet/shownDiagnostic'
import {
  storeFailureDetails,
  storeLookupRetryable,
  type StoreFailureDetails,
} from '@/rules/wallet/storeFailure'
import type { StoreProduct } from '@/rules/wallet/storePrices'
import { PRODUCT_RETRY_MS, STORE_CONNECT_TIMEOUT_MS } from '@/rules/wallet/storeReadiness'
import type { StoreClient } from '@/platform/purchases'
import type { PurchaseState } from './createPurchaseState'

interface ProductLoadOptions {
  google: boolean
  client: () => StoreClient
  clock: () => number
  wait: (ms: number) => Promise<unknown>
}

/**
 * Returns a function that loads prices from the store and retries once. If it is called again, the results of
 * the earlier calls are ignored.
 */
export function createProductLoader(
  state: PurchaseState,
  { google, client, clock, wait }: ProductLoadOptions,
) {
  const { flags } = state
  let loadCount = 0

  return async function loadProducts(ids: readonly string[]) {
    if (!state.get().connected || !ids.length) return
    loadCount += 1
    const loadNumber = loadCount
    const startedAt = clock()
    const { diagnostic: diagnosticBefore } = state.get()
    const attemptBefore = flags.attempt
    const isCurrent = () => !flags.closed && loadCount === loadNumber

    function record(result: 'success_observed' | 'unresolved', earlierFailure: StoreFailureDetails | null) {
      state.record({
        eventName: 'store_result',
        stage: 'products',
        result,
        purchaseRequested: state.get().purchaseRequested,
        durationMs: clock() - startedAt,
        ...(earlierFailure && {
          providerCode: earlierFailure.code,
          responseCode: earlierFailure.responseCode,
        }),
      })
    }

    async function retry(earlierFailure: StoreFailureDetails | null) {
      await wait(PRODUCT_RETRY_MS)
      if (isCurrent()) await request(false, earlierFailure)
    }

    /** `earlierFailure` is the failure that led to a retry. Null if only the prices were missing. */
    async function request(isFirstTry: boolean, earlierFailure: StoreFailureDetails | null): Promise<void> {
      let products: readonly StoreProduct[]
      try {
        products = await client().products(ids)
      } catch (failure) {
        // If a purchase has begun since, reporting this failure would look like a problem with that purchase.
        if (!isCurrent() || flags.attempt !== attemptBefore) return
        const details = storeFailureDetails(failure, 'product_query')
        if (isFirstTry && google && storeLookupRetryable(details)) return retry(details)
        return state.reportFailure(failure, 'product_query')
      }
      const hasPrices = products.some(({ id, displayPrice }) => displayPrice && ids.includes(id))
      // Prices that took very long are reported, even if a later call has replaced this one.
      if (hasPrices && !earlierFailure && !flags.closed && clock() - startedAt >= STORE_CONNECT_TIMEOUT_MS) {
        record('success_observed', null)
      }
      if (!isCurrent()) return
      state.show({ products })
      if (!hasPrices) return isFirstTry ? retry(null) : record('unresolved', null)
      if (earlierFailure) record('success_observed', earlierFailure)
      const { diagnostic, purchaseRequested } = state.get()
      const isUnchanged =
        diagnostic === diagnosticBefore && flags.attempt === attemptBefore && !flags.buyInFlight
      if (isDiagnosticResolvedByPrices(diagnostic) && isUnchanged && !purchaseRequested) {
        state.show({ diagnostic: null, error: null, errorCode: null, lastFailure: null })
      }
    }
    await request(true, null)
  }
}
