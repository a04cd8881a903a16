import { useEffect, useState } from 'react'

/** How long a page waits for its slowest read. It then shows what it has, with a place for what is still to come. */
export const READS_TIMEOUT_MS = 1500
/** The same for a page that has nothing to show without its answers. */
export const LONG_READS_TIMEOUT_MS = 6000

/**
 * Whether all of these reads have answered or failed, or the viewer has waited long enough for them. Shown one by one,
 * their answers would push what is there away from the finger that is about to press it. What is read again later
 * changes nothing, unless it is about another subject; without a subject nothing is answered yet.
 */
export function useReadsSettled(
  reads: readonly { loading: boolean }[],
  subject: string | undefined,
  patienceMs = READS_TIMEOUT_MS,
): boolean {
  const [answered, setAnswered] = useState<string>()
  const waits = subject !== answered && reads.some(({ loading }) => loading)
  if (!waits && subject !== answered) setAnswered(subject)
  useEffect(() => {
    if (subject === undefined || !waits) return
    const timer = setTimeout(() => setAnswered(subject), patienceMs)
    return () => clearTimeout(timer)
  }, [subject, waits, patienceMs])
  return subject !== undefined && !waits
}
