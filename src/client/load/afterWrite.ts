import { CancelledError, type Query, type QueryClient, type QueryFilters } from '@tanstack/react-query'
import { forgetReads } from './forgetReads'
import { isPagesKey, urlOf } from './loadKey'
import { doubtRead } from './readLostAgain'
import { changesOneRow, rulesFor, type WriteRule } from './writeRules'

/** Drops the reads that no screen shows and marks the others. */
function mark(client: QueryClient, filters: QueryFilters, fetchesAgain: boolean) {
  client.removeQueries({ ...filters, type: 'inactive' })
  void client.invalidateQueries({ ...filters, refetchType: fetchesAgain ? 'active' : 'none' })
}

const isAmong = (patterns: readonly RegExp[], { queryKey }: Query) => {
  const path = urlOf(queryKey)
  return path !== null && path !== '' && patterns.some(pattern => pattern.test(path))
}

function applyRule(client: QueryClient, { reads, forgets = [], atOnce }: WriteRule, keepsLists: boolean) {
  forgetReads(client, query => isAmong(forgets, query))
  const touched = (query: Query) => {
    if (keepsLists && isPagesKey(query.queryKey) && query.state.fetchStatus === 'idle') return false
    return isAmong(reads, query) && !isAmong(forgets, query)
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

/**
 * Marks what a call has outdated. One that has failed counts only where it was to move coins: it may have done so, or
 * was refused because there are not as many as was believed.
 */
export function afterWrite(client: QueryClient, method: string, path: string, isDone = true) {
  if (method === 'GET') return
  for (const rule of rulesFor(path)) if (isDone || rule.forgets) applyRule(client, rule, changesOneRow(path))
}

/**
 * After a write without an answer: what it may have changed is read again once the service answers. Sooner, that
 * reading would be lost as well. Where coins may have moved, everything has been marked already.
 */
export function doubtReads(client: QueryClient, path: string) {
  for (const { reads, forgets } of rulesFor(path)) {
    if (forgets) continue
    const touched = { type: 'active', predicate: (query: Query) => isAmong(reads, query) } as const
    client.getQueryCache().findAll(touched).forEach(doubtRead)
  }
}
