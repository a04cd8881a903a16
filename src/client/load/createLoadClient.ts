import { QueryClient } from '@tanstack/react-query'

const KEPT_MS = 300_000

/** A cache of server reads that asks again only when told to, and never shows an outdated read to a newcomer. */
export function createLoadClient(): QueryClient {
  const client = new QueryClient({
    defaultOptions: {
      queries: { retry: false, gcTime: KEPT_MS, refetchOnWindowFocus: false, refetchOnReconnect: false },
    },
  })
  const cache = client.getQueryCache()
  cache.subscribe(({ type, query }) => {
    if (type !== 'observerRemoved' || !query.state.isInvalidated) return
    /** One screen may hand the entry to the next within the same turn. */
    setTimeout(() => {
      if (query.getObserversCount() === 0 && query.state.isInvalidated) cache.remove(query)
    }, 0)
  })
  return client
}
