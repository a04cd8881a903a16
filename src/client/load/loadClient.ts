import { QueryClient, type Query } from '@tanstack/react-query'
import { isUnanswered } from '../http/ClientError'
import { refetchLater } from './refetchLater'

const CACHE_MS = 300_000

/** Retries the refetch of an outdated read that got no response, as the read's data is wrong until then. */
function retryOutdated(client: QueryClient) {
  const outdated = new WeakSet<Query>()
  client.getQueryCache().subscribe(event => {
    if (event.type !== 'updated') return
    const { action, query } = event
    if (action.type === 'fetch' && query.state.isInvalidated) outdated.add(query)
    if (action.type === 'success') outdated.delete(query)
    if (action.type === 'error' && outdated.has(query) && isUnanswered(action.error)) {
      refetchLater(query)
    }
  })
}

/**
 * Creates the cache of server reads. It refetches only on request, and removes an outdated read once no
 * screen shows it.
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
    /** Waits for the end of the turn, as the next screen may need the read. */
    setTimeout(() => {
      if (query.getObserversCount() === 0 && query.state.isInvalidated) cache.remove(query)
    }, 0)
  })
  return client
}

/** The app's one cache of server reads. */
export const loadClient = createLoadClient()
