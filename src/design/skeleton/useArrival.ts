import { useState } from 'react'

/** Returns true while `ready` is true, but only if the component had to wait for it. */
export function useArrival(ready: boolean): boolean {
  const [waited, setWaited] = useState(!ready)
  if (!ready && !waited) setWaited(true)
  return ready && waited
}
