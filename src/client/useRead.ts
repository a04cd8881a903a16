import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import type { AddressOf, AnswerOf, ReadId } from '@/contract/endpoints'
import { errorMessage } from '@/copy/errorMessage'
import { api } from './api'
import { loadClient } from './load/loadClient'
import { loadOptions, type ReadCall } from './load/loadOptions'
import { loadView, type LoadView } from './load/loadView'
import { useKeepPreviousData } from './load/useKeepPreviousData'
import { useVorda } from './useVorda'

export interface Load<Data> extends LoadView<Data> {
  /** Settles with the read, however it ends. */
  reload(): Promise<void>
}

/** The cached read of one operation, as in `useRead<'blockedUsers'>('/api/beta/blocks')`. Without an address nothing is read. */
export const useRead = <Id extends ReadId = never>(
  address: AddressOf<Id> | null | undefined,
  /** What was read of it at another address stays until this one has answered. */
  subject?: string,
): Load<AnswerOf<Id>> => useLoadBy<AnswerOf<Id>>(api, address, null, subject)

/** The same of any path, for the given viewer or the one who is signed in. */
export const useLoad = <Data = unknown>(path: string | null | undefined, viewer?: string | null) =>
  useLoadBy<Data>(api, path, viewer)

/** The same for an answer that takes more than one call. It is cached below the path, so no other read may have it. */
export function useLoadBy<Data = unknown>(
  call: ReadCall<Data>,
  path: string | null | undefined,
  viewer?: string | null,
  subject?: string,
): Load<Data> {
  const { viewer: own, locale, ready } = useVorda()
  const actor = viewer ?? own?.id ?? null
  const options = loadOptions(call, path, actor, locale, ready)
  const read = useQuery({ ...options, ...useKeepPreviousData([options.queryKey], subject)[0] }, loadClient)
  /** `read` is another object at each render; what comes of it stays the same, so effects and parts of a page may depend on it. */
  const { data, error, isFetching, isPending, dataUpdatedAt, refetch } = read
  const { reloading, reload } = useReload(refetch, Boolean(path) && ready)
  const state = { data, error, isFetching, isPending, dataUpdatedAt }
  const view = loadView(state, path, ready, reloading, failure => errorMessage(failure, locale))
  return { ...view, reload }
}

/** Reads again for somebody who waits for it. */
export function useReload(refetch: () => Promise<unknown>, enabled: boolean) {
  const [reloads, setReloads] = useState(0)

  async function reload() {
    if (!enabled) return
    setReloads(count => count + 1)
    await refetch()
    setReloads(count => count - 1)
  }
  return { reloading: reloads > 0, reload }
}
