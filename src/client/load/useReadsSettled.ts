import { useEffect, useState } from 'react'

/** How long a page waits for its slowest read before it shows what has loaded. */
export const READS_TIMEOUT_MS = 1500
/** Like `READS_TIMEOUT_MS`, for a page that has nothing to show without its data. */
export const LONG_READS_TIMEOUT_MS = 6000

/**
 * True once all reads have loaded or failed, or `waitMs` has passed. Shown one by one, they would move
 * content under the viewer's finger. Only another `subject` starts the wait again; without one, the result is
 * false.
 */
export function useReadsSettled(
  reads: readonly { loading: boolean }[],
  subject: string | undefined,
  waitMs = READS_TIMEOUT_MS,
): boolean {
  const [answered, setAnswered] = useState<string>()
  const waits = subject !== answered && reads.some(({ loading }) => loading)
  if (!waits && subject !== answered) setAnswered(subject)
  useEffect(() => {
    if (subject === undefined || !waits) return
    const timer = setTimeout(() => setAnswered(subject), waitMs)
    return () => clearTimeout(timer)
  }, [subject, waits, waitMs])
  return subject !== undefined && !waits
}
