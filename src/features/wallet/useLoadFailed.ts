import { useState } from 'react'
import type { LoadResult } from '@/client/useRead'

/** True from a failed load until the next successful one, also during retries. */
export function useLoadFailed({ data, error }: Pick<LoadResult<unknown>, 'data' | 'error'>): boolean {
  const [failedBefore, setFailedBefore] = useState(false)
  const failed = data === null && (failedBefore || error !== null)
  if (failed !== failedBefore) setFailedBefore(failed)
  return failed
}
