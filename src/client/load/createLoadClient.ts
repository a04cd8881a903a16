import { QueryClient, type Query } from '@tanstack/react-query'
import { lacksOnlyNext } from './openPages'

const KEPT_MS = 300_000

const isOutdated = ({ state }: Query) => state.isInvalidated && !lacksOnlyNext(state)

/** A cache of server reads that asks again only when told to, and never shows an outdated read to a newcomer. */
export function createLoadClient(): QueryClient {
  const client = new QueryClient({
    defaultOptions: {
      queries: { retry: false, gcTime: KEPT_MS, refetchOnWindowFocus: false, refetchOnReconnect: false },
    },
  })
  const cache = client.getQueryCache()
  cache.subscribe(({ type, query }) => {
    if (type !== 'observerRemoved' || !isOutdated(query)) return
    /** One screen may hand the entry to the next within the same turn. */
    setTimeout(() => {
      if (query.getObserversCount() === 0 && isOutdated(query)) cache.remove(query)
    }, 0)
  })
  return client
}
