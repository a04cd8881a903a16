import { useState } from 'react'

/**
 * Returns true once `ready` has changed from false to true. Returns false if `ready` was true from the start.
 */
export function useArrival(ready: boolean): boolean {
  const [hasWaited, setHasWaited] = useState(!ready)
  if (!ready && !hasWaited) setHasWaited(true)
  return ready && hasWaited
}
