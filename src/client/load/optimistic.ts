import type { QueryClient, QueryKey } from '@tanstack/react-query'
import type { PathOf, AnswerOf, ReadOperationId } from '@/contract/endpoints'
import { loadKey } from './loadKey'

/** What a write changes on screen before the service has answered. */
export interface OptimisticChange {
  /** Path whose cached data is changed. */
  url: string
  /** Returns the new data. `cached` is undefined when nothing is cached. */
  update: (cached: unknown) => unknown
}

/**
 * Returns a change to the cached data of one path, which has no effect if nothing is cached. Example:
 * `optimisticChange<'wallet'>('/api/beta/wallet', cached => …)`
 */
export const optimisticChange = <Id extends ReadOperationId = never>(
  address: PathOf<Id>,
  change: (cached: AnswerOf<Id>) => AnswerOf<Id>,
): OptimisticChange => ({
  url: address,
  update: cached => (cached === undefined ? undefined : change(cached as AnswerOf<Id>)),
})

export type OptimisticUpdater<Variables> = (variables: Variables) => OptimisticChange | null | undefined

export interface OptimisticUndo {
  key: QueryKey
  /** Undefined when nothing was cached yet. */
  previous: unknown
  /** The data after the change. */
  changed: unknown
  loadedAt: number
  /** True when the data was already marked as outdated or was being refetched. */
  outdated: boolean
}

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Returns the `current` data with one change reverted. Other changes stay. */
function withoutChange(current: unknown, changed: unknown, previous: unknown): unknown {
  if (changed === previous) return current
  if (!isRecord(current) || !isRecord(changed) || !isRecord(previous)) return previous
  const fields = Object.keys({ ...previous, ...current }).map(name => [
    name,
    withoutChange(current[name], changed[name], previous[name]),
  ])
  return Object.fromEntries(fields)
}

/**
 * Call it when nothing was cached before the change. Removes the data that the change has put into the cache.
 * Screens that need the data load it from the service.
 */
function resetRead(client: QueryClient, queryKey: OptimisticUndo['key']) {
  client.removeQueries({ queryKey, exact: true, type: 'inactive' })
  void client.resetQueries({ queryKey, exact: true })
}

/**
 * Shows the result of a write before the service has responded. Returns what `undoOptimistic` needs if the
 * write fails, or null if `optimistic` returns no change.
 */
export async function applyOptimistic<Variables>(
  client: QueryClient,
  optimistic: OptimisticUpdater<Variables> | undefined,
  variables: Variables,
  actor: string | null,
  locale: string,
): Promise<OptimisticUndo | null> {
  const change = optimistic?.(variables)
  if (!change) return null
  const key = loadKey(change.url, actor, locale)
  const stateBefore = client.getQueryState(key)
  const wasFetching = stateBefore?.fetchStatus === 'fetching'
  // Cancels a running request, because its response would overwrite the change.
  await client.cancelQueries({ queryKey: key, exact: true })

  const previous: unknown = client.getQueryData(key)
  const next = change.update(previous)
  // Without a change to show, the cancelled request is sent again.
  if (next !== undefined) client.setQueryData(key, next)
  else if (wasFetching) void client.refetchQueries({ queryKey: key, exact: true, type: 'active' })
  return {
    key,
    previous,
    changed: client.getQueryData(key),
    loadedAt: stateBefore?.dataUpdatedAt ?? 0,
    outdated: wasFetching || stateBefore?.isInvalidated === true,
  }
}

/** Reverts one change. Keeps other changes that are still being sent. */
export function undoOptimistic(client: QueryClient, undo: OptimisticUndo | null | undefined) {
  if (!undo) return
  const { key, previous, changed, loadedAt, outdated } = undo
  if (previous === undefined) return resetRead(client, key) // nothing was cached before the change
  const query = client.getQueryCache().find({ queryKey: key, exact: true })
  if (!query) return
  const { data, isInvalidated } = query.state
  query.setData(withoutChange(data, changed, previous), { manual: true, updatedAt: loadedAt })
  // `setData` removes the outdated mark, so the mark is set again. The data may be outdated, because the
  // write may have succeeded although its response was lost.
  if (isInvalidated) query.invalidate()
  // Refetches data that was already outdated or reloading before the change.
  if (outdated) void client.invalidateQueries({ queryKey: key, exact: true })
}
