import { useEffect, useRef } from 'react'

/** Tells late answers whether anybody still sees what they would change. */
export function useIsMounted(): () => boolean {
  const mounted = useRef(true)
  useEffect(() => {
    mounted.current = true
    return () => void (mounted.current = false)
  }, [])
  return () => mounted.current
}
