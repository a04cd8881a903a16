import type { QueryClient, QueryKey } from '@tanstack/react-query'
import type { PathOf, AnswerOf, ReadOperationId } from '@/contract/endpoints'
import { loadKey } from './loadKey'

/** What a write changes on screen before the service has answered. */
export interface OptimisticChange {
  /** Path of the read that shows the change. */
  url: string
  /** Returns the new data. `cached` is undefined when the read has no data. */
  update: (cached: unknown) => unknown
}

/**
 * Changes the data of one read, as in `optimisticChange<'wallet'>('/api/beta/wallet', held => …)`. A read
 * without data stays empty.
 */
export const optimisticChange = <Id extends ReadOperationId = never>(
  address: PathOf<Id>,
  change: (held: AnswerOf<Id>) => AnswerOf<Id>,
): OptimisticChange => ({
  url: address,
  update: cached => (cached === undefined ? undefined : change(cached as AnswerOf<Id>)),
})

export type OptimisticUpdater<Variables> = (variables: Variables) => OptimisticChange | null | undefined

export interface OptimisticUndo {
  key: QueryKey
  /** Undefined when the read had no data yet. */
  previous: unknown
  /** The data after the change. */
  changed: unknown
  loadedAt: number
  /** True when the read was already marked as outdated or was being refetched. */
  outdated: boolean
}

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Returns `now` with one change reverted. Fields that only other changes have altered stay. */
function withoutChange(now: unknown, changed: unknown, previous: unknown): unknown {
  if (changed === previous) return now
  if (!isRecord(now) || !isRecord(changed) || !isRecord(previous)) return previous
  const fields = Object.keys({ ...previous, ...now }).map(name => [
    name,
    withoutChange(now[name], changed[name], previous[name]),
  ])
  return Object.fromEntries(fields)
}

/**
 * Discards data that only the change had made. Screens load the read again, as their first load was
 * cancelled.
 */
function resetRead(client: QueryClient, queryKey: OptimisticUndo['key']) {
  client.removeQueries({ queryKey, exact: true, type: 'inactive' })
  void client.resetQueries({ queryKey, exact: true })
}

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
  const before = client.getQueryState(key)
  const interrupted = before?.fetchStatus === 'fetching'
  /** A response that is still on its way would overwrite the change. */
  await client.cancelQueries({ queryKey: key, exact: true })

  const previous: unknown = client.getQueryData(key)
  const next = change.update(previous)
  if (next !== undefined) client.setQueryData(key, next)
  else if (interrupted) void client.refetchQueries({ queryKey: key, exact: true, type: 'active' })
  return {
    key,
    previous,
    changed: client.getQueryData(key),
    loadedAt: before?.dataUpdatedAt ?? 0,
    outdated: interrupted || before?.isInvalidated === true,
  }
}

/** Reverts one change. Other changes that are still being sent stay. */
export function undoOptimistic(client: QueryClient, undo: OptimisticUndo | null | undefined) {
  if (!undo) return
  const { key, previous, changed, loadedAt, outdated } = undo
  if (previous === undefined) return resetRead(client, key)
  const query = client.getQueryCache().find({ queryKey: key, exact: true })
  if (!query) return
  const { data, isInvalidated } = query.state
  query.setData(withoutChange(data, changed, previous), { manual: true, updatedAt: loadedAt })
  /**
   * `setData` clears the outdated mark. The write may have succeeded without a response, so the mark stays
   * until a refetch.
   */
  if (isInvalidated) query.invalidate()
  if (outdated) void client.invalidateQueries({ queryKey: key, exact: true })
}
