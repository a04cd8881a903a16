import { useEffect } from 'react'
import { loadClient } from './loadClient'
import { urlOf } from './loadKey'
import { readLater } from './readLater'

/** For a read whose failure its page does not tell of, so that nobody could ask for it again. */
export function useReadUntilAnswered(path: string | null, status: number | null) {
  const isLost = status !== null && (status === 0 || status >= 500)
  useEffect(() => {
    if (!isLost) return
    const reads = loadClient.getQueryCache().findAll({ type: 'active' })
    reads.filter(({ queryKey }) => urlOf(queryKey) === path).forEach(readLater)
  }, [path, isLost])
}
