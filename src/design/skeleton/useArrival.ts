import { useState } from 'react'

/** Returns true when `ready` is true but was false at some time since the component mounted. */
export function useArrival(ready: boolean): boolean {
  const [waited, setWaited] = useState(!ready)
  if (!ready && !waited) setWaited(true)
  return ready && waited
}
