import { useEffect } from 'react'
import { loadClient } from './loadClient'
import { urlOf } from './loadKey'
import { refetchLater } from './refetchLater'

/** For a read whose failure its page does not tell of, so that nobody could ask for it again. */
export function useRefetchUntilAnswered(path: string | null, status: number | null) {
  useEffect(() => {
    /** 409 speaks of another viewer, who would have an entry of their own. */
    const isLost = status !== null && (status === 0 || status === 409 || status >= 500)
    if (!isLost) return
    const reads = loadClient.getQueryCache().findAll({ type: 'active' })
    reads.filter(({ queryKey }) => urlOf(queryKey) === path).forEach(refetchLater)
  }, [path, status])
}
