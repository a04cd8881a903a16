import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import type { PathOf, AnswerOf, ReadOperationId } from '@/contract/endpoints'
import { errorMessage } from '@/copy/errorMessage'
import { api } from './api'
import { loadClient } from './load/loadClient'
import { loadOptions, type DataLoader } from './load/loadOptions'
import { loadView, type LoadView } from './load/loadView'
import { useKeepPreviousData } from './load/useKeepPreviousData'
import { useVorda } from './useVorda'

export interface LoadResult<Data> extends LoadView<Data> {
  /** Loads the data again. Never rejects. */
  reload(): Promise<void>
}

/**
 * Loads the data of a GET operation through the cache, as in `useRead<'blockedUsers'>('/api/beta/blocks')`.
 * Loads nothing while the address is null.
 */
export const useRead = <Id extends ReadOperationId = never>(
  address: PathOf<Id> | null | undefined,
  /**
   * Names what is loaded. If `subject` stays the same when the address changes, the old data stays on screen
   * until the new data has loaded.
   */
  subject?: string,
): LoadResult<AnswerOf<Id>> => useLoadWithFetcher<AnswerOf<Id>>(api, address, null, subject)

/**
 * Like `useRead`, but accepts any path. Loads the data for `viewerId`, or for the signed-in viewer if none is
 * given.
 */
export const useLoad = <Data = unknown>(path: string | null | undefined, viewerId?: string | null) =>
  useLoadWithFetcher<Data>(api, path, viewerId)

/**
 * Like `useLoad`, for data that takes several requests. `path` is also the cache key, so no other read may
 * use it. `subject` works as in `useRead`.
 */
export function useLoadWithFetcher<Data = unknown>(
  call: DataLoader<Data>,
  path: string | null | undefined,
  viewerId?: string | null,
  subject?: string,
): LoadResult<Data> {
  const { viewer, locale, ready } = useVorda()
  const options = loadOptions(call, path, viewerId ?? viewer?.id ?? null, locale, ready)
  const [previousData] = useKeepPreviousData([options.queryKey], subject)
  const result = useQuery({ ...options, ...previousData }, loadClient)
  // `result` is a new object at each render, but its fields change only with the query, so values that depend
  // on the fields are not computed again at each render.
  const { data, error, isFetching, isPending, dataUpdatedAt, refetch } = result
  const { reloading, reload } = useReload(refetch, Boolean(path) && ready)
  const state = { data, error, isFetching, isPending, dataUpdatedAt }
  const view = loadView(state, path, ready, reloading, failure => errorMessage(failure, locale))
  return { ...view, reload }
}

/** `reloading` is true only during a call of `reload`, not while the data is refetched automatically. */
export function useReload(refetch: () => Promise<unknown>, enabled: boolean) {
  // Number of calls under way, because `reload` may be called again before it has ended.
  const [reloads, setReloads] = useState(0)

  async function reload() {
    if (!enabled) return
    setReloads(count => count + 1)
    await refetch() // never rejects; the query's state has the error
    setReloads(count => count - 1)
  }
  return { reloading: reloads > 0, reload }
}
