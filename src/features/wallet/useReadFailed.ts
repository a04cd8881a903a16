import { useState } from 'react'
import type { Load } from '@/client/useRead'

/** Whether something could not be read. Further attempts change nothing before one succeeds. */
export function useReadFailed({ data, error }: Pick<Load<unknown>, 'data' | 'error'>): boolean {
  const [before, setBefore] = useState(false)
  const failed = data === null && (before || error !== null)
  if (failed !== before) setBefore(failed)
  return failed
}
