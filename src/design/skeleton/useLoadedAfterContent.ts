import { useState } from 'react'

/**
 * Returns true if an optional part of a page was still loading (`isLoading`) when the main content appeared.
 * The page then shows this part last, so that it does not move the main content. `subject` identifies the
 * main content. It is undefined until the main content has loaded.
 */
export function useLoadedAfterContent(subject: string | undefined, isLoading: boolean): boolean {
  const [decision, setDecision] = useState<{ subject: string; last: boolean }>()
  const isNew = subject !== undefined && subject !== decision?.subject
  if (isNew) setDecision({ subject, last: isLoading })
  return isNew ? isLoading : (decision?.last ?? false)
}
