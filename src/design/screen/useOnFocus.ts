import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'

/** Calls `run` when the page opens and whenever the viewer returns to it from another page. */
export function useOnFocus(run: () => void) {
  const focused = useIsFocused()
  const onFocus = useEffectEvent(run)
  useEffect(() => {
    if (focused) onFocus()
  }, [focused])
}
