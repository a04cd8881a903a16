import { useState } from 'react'

/**
 * Returns whether an optional part of a page was still loading (`awaited`) when the main content appeared.
 * Such a part belongs at the end of the page, where it moves nothing else. `subject` identifies the main
 * content, and is undefined while that loads.
 */
export function useLoadedAfterContent(subject: string | undefined, awaited: boolean): boolean {
  const [seen, setSeen] = useState<{ subject: string; last: boolean }>()
  const isNew = subject !== undefined && subject !== seen?.subject
  if (isNew) setSeen({ subject, last: awaited })
  return isNew ? awaited : (seen?.last ?? false)
}
