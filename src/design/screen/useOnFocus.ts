import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'

/** Runs each time the page is in front, when it opens and on the way back from another. */
export function useOnFocus(run: () => void) {
  const focused = useIsFocused()
  const onFocus = useEffectEvent(run)
  useEffect(() => {
    if (focused) onFocus()
  }, [focused])
}
