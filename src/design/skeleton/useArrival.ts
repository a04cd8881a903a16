import { useState } from 'react'

/** Returns true when something is ready that was still loading at some time since the component mounted. */
export function useArrival(ready: boolean): boolean {
  const [waited, setWaited] = useState(!ready)
  if (!ready && !waited) setWaited(true)
  return ready && waited
}
