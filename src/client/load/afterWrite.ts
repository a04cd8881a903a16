import { CancelledError, type Query, type QueryClient, type QueryFilters } from '@tanstack/react-query'
import { forgetReads } from './forgetReads'
import { isPageKey, urlOf } from './loadKey'
import { refetchLater } from './refetchLater'
import { changesOneRow, rulesFor, type WriteRule } from './writeRules'

/** Removes the reads that no screen shows and marks the others as outdated. */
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
    if (keepsLists && isPageKey(query.queryKey) && query.state.fetchStatus === 'idle') return false
    return isAmong(reads, query) && !isAmong(forgets, query)
  }
  const underWay = client.getQueryCache().findAll({ fetchStatus: 'fetching', predicate: touched })
  mark(client, { predicate: touched }, atOnce)
  for (const { promise, queryKey } of underWay) {
    const read = { queryKey, exact: true }
    promise?.then(
      /** The response may be older than the write, so it is marked as outdated too. */
      () => mark(client, read, atOnce),
      /** A cancelled read returns to its earlier state without the mark, so it is marked again. */
      error => error instanceof CancelledError && error.revert && mark(client, read, false),
    )
  }
}

/** Marks the reads that a successful write has outdated. */
export function afterWrite(client: QueryClient, method: string | undefined, path: string) {
  if (method === 'GET') return
  for (const rule of rulesFor(path)) applyRule(client, rule, changesOneRow(path))
}

/**
 * Handles a failed write. One that moves coins may have moved them, so the balance is loaded again at once.
 * After a lost response, everything else that the write may have changed is refetched once the service
 * responds.
 */
export function afterFailure(client: QueryClient, path: string, isLost: boolean) {
  const rules = rulesFor(path)
  for (const rule of rules) {
    if (rule.forgets) applyRule(client, { ...rule, atOnce: !isLost }, changesOneRow(path))
  }
  if (!isLost) return
  const reads = rules.flatMap(rule => rule.reads)
  const predicate = (query: Query) =>
    isAmong(reads, query) || urlOf(query.queryKey)?.split('?')[0] === path.split('?')[0]
  mark(client, { predicate }, false)
  for (const query of client.getQueryCache().findAll({ type: 'active', predicate })) refetchLater(query)
}
