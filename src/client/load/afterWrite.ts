import { CancelledError, type Query, type QueryClient, type QueryFilters } from '@tanstack/react-query'
import { isPagesKey, urlOf } from './loadKey'
import { changesOneRow, rulesFor, type WriteRule } from './writeRules'

/** Drops the reads that no screen shows and marks the others. */
function mark(client: QueryClient, filters: QueryFilters, fetchesAgain: boolean) {
  client.removeQueries({ ...filters, type: 'inactive' })
  void client.invalidateQueries({ ...filters, refetchType: fetchesAgain ? 'active' : 'none' })
}

function applyRule(client: QueryClient, { reads, atOnce }: WriteRule, keepsLists: boolean) {
  const touched = ({ queryKey, state }: Query) => {
    if (keepsLists && isPagesKey(queryKey) && state.fetchStatus === 'idle') return false
    const path = urlOf(queryKey)
    return Boolean(path) && reads.some(pattern => pattern.test(path ?? ''))
  }
  const underWay = client.getQueryCache().findAll({ fetchStatus: 'fetching', predicate: touched })
  mark(client, { predicate: touched }, atOnce)
  for (const { promise, queryKey } of underWay) {
    const read = { queryKey, exact: true }
    promise?.then(
      /** The answer may be older than the write and must not pass for fresh. */
      () => mark(client, read, atOnce),
      /** A read that is given up returns to how it was before, without the mark. */
      error => error instanceof CancelledError && error.revert && mark(client, read, false),
    )
  }
}

/** Marks what a successful call has outdated. */
export function afterWrite(client: QueryClient, method: string, path: string) {
  if (method === 'GET') return
  for (const rule of rulesFor(path)) applyRule(client, rule, changesOneRow(path))
}
