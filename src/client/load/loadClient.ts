import { QueryClient, type Query } from '@tanstack/react-query'
import { isUnanswered } from '../http/ClientError'
import { refetchLater } from './refetchLater'

const KEPT_MS = 300_000

/** What a write has outdated is wrong until it has been read anew: a reading that is lost is made again by itself. */
function seeToOutdated(client: QueryClient) {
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

/** A cache of server reads that asks again only when told to, and never shows an outdated read to a newcomer. */
export function createLoadClient(): QueryClient {
  const client = new QueryClient({
    defaultOptions: {
      queries: { retry: false, gcTime: KEPT_MS, refetchOnWindowFocus: false, refetchOnReconnect: false },
    },
  })
  const cache = client.getQueryCache()
  seeToOutdated(client)
  cache.subscribe(({ type, query }) => {
    if (type !== 'observerRemoved' || !query.state.isInvalidated) return
    /** One screen may hand the entry to the next within the same turn. */
    setTimeout(() => {
      if (query.getObserversCount() === 0 && query.state.isInvalidated) cache.remove(query)
    }, 0)
  })
  return client
}

/** The app's one cache of server reads. */
export const loadClient = createLoadClient()
