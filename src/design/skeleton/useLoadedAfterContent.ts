import { useState } from 'react'

/**
 * Returns true if an optional part of a page was still loading (`awaited`) when the main content appeared.
 * The page then shows this part last, so that it does not move the main content. `subject` identifies the
 * main content. It is undefined until the main content has loaded.
 */
export function useLoadedAfterContent(subject: string | undefined, awaited: boolean): boolean {
  const [seen, setSeen] = useState<{ subject: string; last: boolean }>()
  const isNew = subject !== undefined && subject !== seen?.subject
  if (isNew) setSeen({ subject, last: awaited })
  return isNew ? awaited : (seen?.last ?? false)
}
