import { useEffect, useEffectEvent, useRef } from 'react'

/** Calls `refresh` whenever `count` changes, but not on mount. */
export function useOnCountChange(count: number, refresh: () => void) {
  const lastCount = useRef(count)
  const tell = useEffectEvent(refresh)
  useEffect(() => {
    if (lastCount.current === count) return
    lastCount.current = count
    tell()
  }, [count])
}
