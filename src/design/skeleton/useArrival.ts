import { useState } from 'react'

/** True when something is ready that was not when its component first showed, or at some time since. */
export function useArrival(ready: boolean): boolean {
  const [waited, setWaited] = useState(!ready)
  if (!ready && !waited) setWaited(true)
  return ready && waited
}
