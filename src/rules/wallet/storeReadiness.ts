/** How long a screen waits for the store before it reports the store as unreachable. */
export const STORE_CONNECT_TIMEOUT_MS = 10_000

/** Delay before the product lookup is retried, if it failed or returned no prices. */
export const PRODUCT_RETRY_MS = 2000

/**
 * Number of failed attempts to reach the store after which a screen can offer to contact support. No screen
 * uses this yet.
 */
export const RETRIES_BEFORE_SUPPORT = 3

type StoreReadiness = 'ready' | 'unreachable' | 'preparing'

type StoreState = Readonly<{
  connected: boolean
  accountLoaded: boolean
  /** True when at least one pack has a price in the store. */
  priced: boolean
  accountFailed: boolean
  timedOut: boolean
  error: boolean
}>

export function storeReadiness(state: StoreState): StoreReadiness {
  if (state.connected && state.accountLoaded && state.priced) return 'ready'
  return state.accountFailed || state.timedOut || state.error ? 'unreachable' : 'preparing'
}
