import type { QueryKey } from '@tanstack/react-query'
import { useState } from 'react'
import { loadClient } from './loadClient'
import { isSameViewerAndLanguage } from './loadKey'
import { isInaccessible } from './loadView'

/**
 * Returns query options that keep the previous data on screen while the data of another path loads, as long
 * as `subject` stays the same. For example, comments stay visible while they are loaded again with a revealed
 * spoiler. `queryKeys` contains one key, or one for each page of a list.
 */
export function useKeepPreviousData(queryKeys: readonly QueryKey[], subject: string | undefined) {
  const [lastShown, setLastShown] = useState({ queryKeys, subject })
  const isSameSubject = subject !== undefined && lastShown.subject === subject
  const hasChanged = lastShown.subject !== subject || lastShown.queryKeys.join() !== queryKeys.join()
  // The rest of this render still creates the new queries from the previous data. React then renders again.
  if (hasChanged && subject !== undefined) setLastShown({ queryKeys, subject })
  return queryKeys.map((queryKey, at) => ({
    initialData() {
      const previousKey = lastShown.queryKeys[at]
      const state =
        isSameSubject && previousKey && isSameViewerAndLanguage(previousKey, queryKey)
          ? loadClient.getQueryState(previousKey)
          : undefined
      // The type cast is safe, because paths with the same `subject` return the same type of data.
      return (isInaccessible(state?.error) ? undefined : state?.data) as never
    },
    /** Marks the data as old, so that the new address is loaded all the same. */
    initialDataUpdatedAt: 0,
  }))
}
