import { useEffect, useState } from 'react'

/** How long a page waits for its slowest request before it shows what has loaded. */
export const REQUESTS_TIMEOUT_MS = 1500
/**
 * Used instead of `REQUESTS_TIMEOUT_MS` on pages that have little to show before their slowest request is
 * done.
 */
export const LONG_REQUESTS_TIMEOUT_MS = 6000

/**
 * Returns true once all `reads` have loaded or failed, or `waitMs` has passed. The page then shows all its
 * data together, so that its content doesn't move under the viewer's finger. The wait starts again when
 * `subject` changes. Without a `subject`, the result is false.
 */
export function useRequestsSettled(
  reads: readonly { loading: boolean }[],
  subject: string | undefined,
  waitMs = REQUESTS_TIMEOUT_MS,
): boolean {
  const [settledSubject, setSettledSubject] = useState<string>()
  const isWaiting = subject !== settledSubject && reads.some(({ loading }) => loading)
  // Stored, so that the result stays true when the data is requested again later.
  if (!isWaiting && subject !== settledSubject) setSettledSubject(subject)
  useEffect(() => {
    if (subject === undefined || !isWaiting) return
    const timer = setTimeout(() => setSettledSubject(subject), waitMs)
    return () => clearTimeout(timer)
  }, [subject, isWaiting, waitMs])
  return subject !== undefined && !isWaiting
}
