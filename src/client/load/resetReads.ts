import type { Query, QueryClient } from '@tanstack/react-query'

/**
 * Discards the data of these reads and refetches those on screen. A balance that is kept while its refetch
 * fails would look current, and something could be sold because of it.
 */
export function resetReads(client: QueryClient, predicate: (query: Query) => boolean): void {
  client.removeQueries({ type: 'inactive', predicate })
  for (const query of client.getQueryCache().findAll({ predicate })) {
    query.reset()
    query.invalidate()
    void query.fetch().catch(() => {}) // `retryOutdated` retries it
  }
}
