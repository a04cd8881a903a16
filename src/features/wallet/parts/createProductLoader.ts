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
  const { now } = state
  let productLoads = 0

  return async function loadProducts(ids: readonly string[]) {
    if (!state.get().connected || !ids.length) return
    productLoads += 1
    const load = productLoads
    const since = clock()
    const { diagnostic: shownBefore } = state.get()
    const attemptBefore = now.attempt
    const isCurrent = () => !now.closed && productLoads === load

    function record(result: 'success_observed' | 'unresolved', earlier: StoreFailureDetails | null) {
      state.record({
        eventName: 'store_result',
        stage: 'products',
        result,
        purchaseRequested: state.get().purchaseRequested,
        durationMs: clock() - since,
        ...(earlier && { providerCode: earlier.code, responseCode: earlier.responseCode }),
      })
    }

    async function again(earlier: StoreFailureDetails | null) {
      await wait(PRODUCT_RETRY_MS)
      if (isCurrent()) await request(false, earlier)
    }

    async function request(first: boolean, earlier: StoreFailureDetails | null): Promise<void> {
      let products: readonly StoreProduct[]
      try {
        products = await client().products(ids)
      } catch (failure) {
        if (!isCurrent() || now.attempt !== attemptBefore) return
        const details = storeFailureDetails(failure, 'product_query')
        if (first && google && storeLookupRetryable(details)) return again(details)
        return state.reportFailure(failure, 'product_query')
      }
      const priced = products.some(({ id, displayPrice }) => displayPrice && ids.includes(id))
      if (priced && !earlier && !now.closed && clock() - since >= STORE_CONNECT_TIMEOUT_MS) {
        record('success_observed', null)
      }
      if (!isCurrent()) return
      state.show({ products })
      if (!priced) return first ? again(null) : record('unresolved', null)
      if (earlier) record('success_observed', earlier)
      const { diagnostic, purchaseRequested } = state.get()
      const untouched = diagnostic === shownBefore && now.attempt === attemptBefore && !now.buyInFlight
      if (isDiagnosticResolvedByPrices(diagnostic) && untouched && !purchaseRequested) {
        state.show({ diagnostic: null, error: null, errorCode: null, lastFailure: null })
      }
    }
    await request(true, null)
  }
}
