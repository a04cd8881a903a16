import type { QueryKey } from '@tanstack/react-query'
import { useState } from 'react'
import { loadClient } from './loadClient'
import { isSameReader } from './loadKey'
import { isInaccessible } from './loadView'

/**
 * Another address may tell of the same subject, as when a spoiler is uncovered. What was there stands in until the
 * new address has answered, however long that takes. A list has an address for each page.
 */
export function useKeepPreviousData(queryKeys: readonly QueryKey[], subject: string | undefined) {
  const [shown, setShown] = useState({ queryKeys, subject })
  const same = subject !== undefined && shown.subject === subject
  const moved = shown.subject !== subject || shown.queryKeys.join() !== queryKeys.join()
  if (moved && subject !== undefined) setShown({ queryKeys, subject })
  return queryKeys.map((queryKey, at) => ({
    /** Reads of one subject give one kind of answer. */
    initialData() {
      const before = shown.queryKeys[at]
      const state =
        same && before && isSameReader(before, queryKey) ? loadClient.getQueryState(before) : undefined
      return (isInaccessible(state?.error) ? undefined : state?.data) as never
    },
    /** It counts as old, so the address is asked all the same. */
    initialDataUpdatedAt: 0,
  }))
}
