import type { QueryClient, QueryKey } from '@tanstack/react-query'
import type { AddressOf, AnswerOf, ReadId } from '@/contract/endpoints'
import { loadKey } from './loadKey'

/** What a write changes on screen before the service has answered. */
export interface OptimisticChange {
  /** The path of the read that shows it. */
  url: string
  /** From the cached answer, or undefined when there is none, to the new one. */
  update: (cached: unknown) => unknown
}

/**
 * The change of one read, as in `optimisticChange<'wallet'>('/api/beta/wallet', held => …)`. What has not come can't
 * change.
 */
export const optimisticChange = <Id extends ReadId = never>(
  address: AddressOf<Id>,
  change: (held: AnswerOf<Id>) => AnswerOf<Id>,
): OptimisticChange => ({
  url: address,
  update: cached => (cached === undefined ? undefined : change(cached as AnswerOf<Id>)),
})

export type Optimistic<Variables> = (variables: Variables) => OptimisticChange | null | undefined

export interface OptimisticUndo {
  key: QueryKey
  /** Undefined when the read had no data yet. */
  previous: unknown
  /** What the change made of it. */
  changed: unknown
  loadedAt: number
  /** The read was marked, or a newer answer was on its way. */
  outdated: boolean
}

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** What is there now without one change: the fields that another has altered since stay. */
function withoutChange(now: unknown, changed: unknown, previous: unknown): unknown {
  if (changed === previous) return now
  if (!isRecord(now) || !isRecord(changed) || !isRecord(previous)) return previous
  const fields = Object.keys({ ...previous, ...now }).map(name => [
    name,
    withoutChange(now[name], changed[name], previous[name]),
  ])
  return Object.fromEntries(fields)
}

/** Takes the data out of an entry. Screens that wait for it get a new load, since the first one was cancelled. */
function startOver(client: QueryClient, queryKey: OptimisticUndo['key']) {
  client.removeQueries({ queryKey, exact: true, type: 'inactive' })
  void client.resetQueries({ queryKey, exact: true })
}

export async function applyOptimistic<Variables>(
  client: QueryClient,
  optimistic: Optimistic<Variables> | undefined,
  variables: Variables,
  actor: string | null,
  locale: string,
): Promise<OptimisticUndo | null> {
  const change = optimistic?.(variables)
  if (!change) return null
  const key = loadKey(change.url, actor, locale)
  const before = client.getQueryState(key)
  const interrupted = before?.fetchStatus === 'fetching'
  /** An older answer must not land on top of the change. */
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

/** Takes back one change, and no other that is on its way. */
export function undoOptimistic(client: QueryClient, undo: OptimisticUndo | null | undefined) {
  if (!undo) return
  const { key, previous, changed, loadedAt, outdated } = undo
  if (previous === undefined) return startOver(client, key)
  const query = client.getQueryCache().find({ queryKey: key, exact: true })
  if (!query) return
  const { data, isInvalidated } = query.state
  query.setData(withoutChange(data, changed, previous), { manual: true, updatedAt: loadedAt })
  /** A write without an answer may have been done all the same: its mark stays until the read has been made again. */
  if (isInvalidated) query.invalidate()
  if (outdated) void client.invalidateQueries({ queryKey: key, exact: true })
}
