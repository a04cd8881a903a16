import { useEffect } from 'react'
import { loadClient } from './loadClient'
import { urlOf } from './loadKey'
import { refetchUntilAnswered } from './refetchUntilAnswered'

/**
 * Retries a failed request until the service responds, for a page that shows neither the error nor a retry
 * button.
 */
export function useRefetchUntilAnswered(path: string | null, status: number | null) {
  useEffect(() => {
    // Status 0 means that the service did not respond. The error for a changed session (409) is retried, too.
    // If another viewer had signed in, this page would no longer be open.
    const isLost = status !== null && (status === 0 || status === 409 || status >= 500)
    if (!isLost) return
    const queries = loadClient.getQueryCache().findAll({ type: 'active' })
    queries.filter(({ queryKey }) => urlOf(queryKey) === path).forEach(refetchUntilAnswered)
  }, [path, status])
}
