import { useEffect, useEffectEvent, useRef } from 'react'

/** Calls back whenever the count has moved on since the component first showed. */
export function useRefreshCount(count: number, refresh: () => void) {
  const seen = useRef(count)
  const tell = useEffectEvent(refresh)
  useEffect(() => {
    if (seen.current === count) return
    seen.current = count
    tell()
  }, [count])
}
