import { QueryClient, type Query } from '@tanstack/react-query'
import { isUnanswered } from '../http/ClientError'
import { refetchUntilAnswered } from './refetchUntilAnswered'

const CACHE_MS = 300_000

/**
 * When a refetch of outdated data gets no response, retries it until the service responds. Until then, the
 * screen shows the outdated data.
 */
function retryOutdated(client: QueryClient) {
  const outdatedQueries = new WeakSet<Query>()
  client.getQueryCache().subscribe(event => {
    if (event.type !== 'updated') return
    const { action, query } = event
    // Noted when the refetch starts, because an error marks every query as outdated.
    if (action.type === 'fetch' && query.state.isInvalidated) outdatedQueries.add(query)
    if (action.type === 'success') outdatedQueries.delete(query)
    if (action.type === 'error' && outdatedQueries.has(query) && isUnanswered(action.error)) {
      refetchUntilAnswered(query)
    }
  })
}

/**
 * Creates the cache for the data that the service returns. `refetchStaleQueries` and `refetchFailedQueries`
 * refetch data when the viewer or the connection is back, so the library's own options for this are off.
 * Outdated data is removed once no screen shows it.
 */
export function createLoadClient(): QueryClient {
  const client = new QueryClient({
    defaultOptions: {
      queries: { retry: false, gcTime: CACHE_MS, refetchOnWindowFocus: false, refetchOnReconnect: false },
    },
  })
  const cache = client.getQueryCache()
  retryOutdated(client)
  cache.subscribe(({ type, query }) => {
    if (type !== 'observerRemoved' || !query.state.isInvalidated) return
    // Waits a moment, because the next screen may use the same data.
    setTimeout(() => {
      if (query.getObserversCount() === 0 && query.state.isInvalidated) cache.remove(query)
    }, 0)
  })
  return client
}

/** The app's only cache for the data that the service returns. */
export const loadClient = createLoadClient()
