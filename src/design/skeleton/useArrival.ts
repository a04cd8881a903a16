import { useState } from 'react'

/**
 * Returns true once `ready` has changed from false to true. Returns false if `ready` was true from the start.
 */
export function useArrival(ready: boolean): boolean {
  const [waited, setWaited] = useState(!ready)
  if (!ready && !waited) setWaited(true)
  return ready && waited
}
