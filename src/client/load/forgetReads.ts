import type { Query, QueryClient } from '@tanstack/react-query'

/**
 * What these reads have said is not known any more. Kept, an old balance would pass for the true one whenever its new
 * reading fails, and something would be sold because of it. What a page shows is read until it is known again.
 */
export function forgetReads(client: QueryClient, predicate: (query: Query) => boolean): void {
  client.removeQueries({ type: 'inactive', predicate })
  for (const query of client.getQueryCache().findAll({ predicate })) {
    query.reset()
    query.invalidate()
    void query.fetch().catch(() => {}) // the cache sees to what is outdated
  }
}
