import { useEffect, useEffectEvent, useRef } from 'react'

/** Calls `refresh` whenever `count` changes, but not on mount. */
export function useOnCountChange(count: number, refresh: () => void) {
  const seen = useRef(count)
  const tell = useEffectEvent(refresh)
  useEffect(() => {
    if (seen.current === count) return
    seen.current = count
    tell()
  }, [count])
}
