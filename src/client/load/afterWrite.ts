import { CancelledError, type Query, type QueryClient, type QueryFilters } from '@tanstack/react-query'
import { discardCachedData } from './discardCachedData'
import { isListPageKey, urlOf } from './loadKey'
import { refetchUntilAnswered } from './refetchUntilAnswered'
import { changesOneRow, writeRulesFor, type WriteRule } from './writeRules'

/**
 * Removes the matching queries that no screen uses, and marks the others as outdated. With the `refetchType`
 * "active", the others are also refetched at once.
 */
function markOutdated(client: QueryClient, filters: QueryFilters, refetchType: 'active' | 'none') {
  client.removeQueries({ ...filters, type: 'inactive' })
  void client.invalidateQueries({ ...filters, refetchType })
}

const matchesAny = (patterns: readonly RegExp[], { queryKey }: Query) => {
  const path = urlOf(queryKey)
  return path !== null && path !== '' && patterns.some(pattern => pattern.test(path))
}

/**
 * Marks the data that a write may have changed as outdated, and discards the data in `resets`. `keepsLists`
 * is true when the sender of the write updates the cached lists itself. Lists are then marked only if they
 * are loading.
 */
function applyRule(
  client: QueryClient,
  { reads, resets = [], refetchesNow }: WriteRule,
  keepsLists: boolean,
) {
  discardCachedData(client, query => matchesAny(resets, query))
  const isAffected = (query: Query) => {
    if (keepsLists && isListPageKey(query.queryKey) && query.state.fetchStatus === 'idle') return false
    return matchesAny(reads, query) && !matchesAny(resets, query)
  }
  const runningQueries = client.getQueryCache().findAll({ fetchStatus: 'fetching', predicate: isAffected })
  const refetchType = refetchesNow ? 'active' : 'none'
  markOutdated(client, { predicate: isAffected }, refetchType)
  for (const { promise, queryKey } of runningQueries) {
    const filters = { queryKey, exact: true }
    promise?.then(
      // The request was sent before the write had ended, so its response may already be outdated.
      () => markOutdated(client, filters, refetchType),
      // Cancelling a request restores the query's state from before the request. The query may then no longer
      // be marked as outdated, so it is marked again.
      error => {
        if (error instanceof CancelledError && error.revert) markOutdated(client, filters, 'none')
      },
    )
  }
}

/** After a successful write, marks all cached data that the write may have changed as outdated. */
export function afterWrite(client: QueryClient, method: string | undefined, path: string) {
  if (method === 'GET') return
  for (const rule of writeRulesFor(path)) applyRule(client, rule, changesOneRow(path))
}

/**
 * Call it after a failed write, because the service may have completed the write all the same. If the write
 * involves coins, the balance is reloaded at once. If the response was lost, all other data that the write
 * may have changed is refetched once the service responds.
 */
export function afterFailedWrite(client: QueryClient, path: string, isLost: boolean) {
  const rules = writeRulesFor(path)
  for (const rule of rules) {
    // Only the rules for coins have `resets`. `applyRule` reloads that data at once, even if `refetchesNow`
    // is false.
    if (rule.resets) applyRule(client, { ...rule, refetchesNow: !isLost }, changesOneRow(path))
  }
  if (!isLost) return
  const reads = rules.flatMap(rule => rule.reads)
  const hasPathOfWrite = ({ queryKey }: Query) => urlOf(queryKey)?.split('?')[0] === path.split('?')[0]
  const predicate = (query: Query) => matchesAny(reads, query) || hasPathOfWrite(query)
  markOutdated(client, { predicate }, 'none')
  for (const query of client.getQueryCache().findAll({ type: 'active', predicate }))
    refetchUntilAnswered(query)
}
