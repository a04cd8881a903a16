import { useEffect, useRef } from 'react'

/** Returns a function that tells whether the component is still mounted, for responses that arrive late. */
export function useIsMounted(): () => boolean {
  const mounted = useRef(true)
  useEffect(() => {
    mounted.current = true
    return () => void (mounted.current = false)
  }, [])
  return () => mounted.current
}
