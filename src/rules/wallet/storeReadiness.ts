/** How long a screen waits for the store before it calls it unreachable. */
export const STORE_CONNECT_TIMEOUT_MS = 10_000

/** The pause before a failed or priceless lookup in the store is repeated. */
export const PRODUCT_RETRY_MS = 2000

/** After so many failed attempts support is to be offered. */
export const RETRIES_BEFORE_SUPPORT = 3

type StoreReadiness = 'ready' | 'unreachable' | 'preparing'

type StoreState = Readonly<{
  connected: boolean
  accountLoaded: boolean
  /** At least one pack has a price in the store. */
  priced: boolean
  accountFailed: boolean
  timedOut: boolean
  error: boolean
}>

export function storeReadiness(state: StoreState): StoreReadiness {
  if (state.connected && state.accountLoaded && state.priced) return 'ready'
  return state.accountFailed || state.timedOut || state.error ? 'unreachable' : 'preparing'
}
