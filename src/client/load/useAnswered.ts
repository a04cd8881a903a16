import { useState } from 'react'

/**
 * Whether all of these reads have answered or failed. Shown one by one, their answers would push what is there away
 * from the finger that is about to press it. What is read again later changes nothing, unless it is about another
 * subject; without a subject nothing is answered yet.
 */
export function useAnswered(reads: readonly { loading: boolean }[], subject: string | undefined): boolean {
  const [answered, setAnswered] = useState<string>()
  const now = subject !== undefined && !reads.some(({ loading }) => loading)
  if (now && answered !== subject) setAnswered(subject)
  return now || (subject !== undefined && answered === subject)
}
