import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'

/** Runs each time the page comes back to the front, but not when it opens. */
export function useOnReturn(run: () => void) {
  const focused = useIsFocused()
  const seen = useRef(false)
  const onFocus = useEffectEvent(() => {
    if (seen.current) run()
    seen.current = true
  })
  useEffect(() => {
    if (focused) onFocus()
  }, [focused])
}
