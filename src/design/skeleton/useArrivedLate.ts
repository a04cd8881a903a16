import { useState } from 'react'

/**
 * For a part that is not always there, so that nothing can keep its place. Still awaited when the rest shows, it comes at
 * the end, where it pushes nothing away. Without a subject nothing shows yet.
 */
export function useArrivedLate(subject: string | undefined, awaited: boolean): boolean {
  const [seen, setSeen] = useState<{ subject: string; last: boolean }>()
  const isNew = subject !== undefined && subject !== seen?.subject
  if (isNew) setSeen({ subject, last: awaited })
  return isNew ? awaited : (seen?.last ?? false)
}
