import type { QueryClient } from '@tanstack/react-query'
import { loadKey } from './loadKey'
import { staleTimeFor } from './readPatterns'

/** Returns whether a screen that has just got the focus should refetch the data of `path`. */
export function focusReadDue(
  client: QueryClient,
  path: string,
  actor: string | null | undefined,
  locale: string,
  now: number = Date.now(),
): boolean {
  const state = client.getQueryState(loadKey(path, actor, locale))
  if (!state) return true
  const { fetchStatus, isInvalidated, dataUpdatedAt } = state
  if (fetchStatus === 'fetching') return false
  // `dataUpdatedAt` is 0 before the first response. A negative age means that the clock was set back.
  const age = now - dataUpdatedAt
  return isInvalidated || dataUpdatedAt === 0 || age < 0 || age >= staleTimeFor(path)
}
