import type { QueryKey } from '@tanstack/react-query'
import { useState } from 'react'
import { loadClient } from './loadClient'
import { isSameReader } from './loadKey'
import { withdrawsData } from './loadView'

/**
 * Another address may tell of the same subject, as when a spoiler is uncovered. What was there stands in until the
 * new address has answered, however long that takes.
 */
export function useStandIn(queryKey: QueryKey, subject: string | undefined) {
  const [shown, setShown] = useState({ queryKey, subject })
  const same = subject !== undefined && shown.subject === subject && isSameReader(shown.queryKey, queryKey)
  const moved = shown.subject !== subject || shown.queryKey.join() !== queryKey.join()
  if (moved && subject !== undefined) setShown({ queryKey, subject })
  return {
    /** Reads of one subject give one kind of answer. */
    initialData() {
      const before = same ? loadClient.getQueryState(shown.queryKey) : undefined
      return (withdrawsData(before?.error) ? undefined : before?.data) as never
    },
    /** It counts as old, so the address is asked all the same. */
    initialDataUpdatedAt: 0,
  }
}
