import type { Query, QueryClient } from '@tanstack/react-query'

/**
 * Discards the matching cached data and refetches what is on screen. If an old balance stayed on screen while
 * its refetch fails, the app could offer something that the viewer can't pay.
 */
export function discardCachedData(client: QueryClient, predicate: (query: Query) => boolean): void {
  client.removeQueries({ type: 'inactive', predicate })
  for (const query of client.getQueryCache().findAll({ predicate })) {
    query.reset()
    query.invalidate()
    void query.fetch().catch(() => {}) // `retryOutdated` retries it
  }
}
