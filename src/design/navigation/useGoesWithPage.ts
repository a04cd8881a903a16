import { usePathname } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'

/** For what came up over a page and hangs over every one: it goes when another page opens. */
export function useGoesWithPage(open: boolean, go: () => void) {
  const path = usePathname()
  const under = useRef<string>(null)
  const leave = useEffectEvent(go)
  useEffect(() => {
    if (open && under.current !== null && under.current !== path) leave()
    else under.current = open ? path : null
  }, [open, path])
}
