import type { QueryKey } from '@tanstack/react-query'
import { useState } from 'react'
import { loadClient } from './loadClient'
import { isSameReader } from './loadKey'
import { isInaccessible } from './loadView'

/**
 * Returns query options that keep the data of the previous address until the new one has loaded, while
 * `subject` stays the same. For example, comments stay on screen while they load again with a spoiler
 * revealed. A list has one key for each page.
 */
export function useKeepPreviousData(queryKeys: readonly QueryKey[], subject: string | undefined) {
  const [shown, setShown] = useState({ queryKeys, subject })
  const same = subject !== undefined && shown.subject === subject
  const moved = shown.subject !== subject || shown.queryKeys.join() !== queryKeys.join()
  if (moved && subject !== undefined) setShown({ queryKeys, subject })
  return queryKeys.map((queryKey, at) => ({
    /** Reads with the same subject have the same type of data. */
    initialData() {
      const before = shown.queryKeys[at]
      const state =
        same && before && isSameReader(before, queryKey) ? loadClient.getQueryState(before) : undefined
      return (isInaccessible(state?.error) ? undefined : state?.data) as never
    },
    /** Marks the data as old, so that the new address is loaded all the same. */
    initialDataUpdatedAt: 0,
  }))
}
