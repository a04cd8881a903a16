import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { appActivity } from '@/platform/appActivity'

/** Calls `run` when the viewer returns to the page from another page or app, but not when the page opens. */
export function useOnRefocus(run: () => void) {
  const focused = useIsFocused()
  const wasFocused = useRef(false)
  const onFocus = useEffectEvent(() => {
    if (wasFocused.current) run()
    wasFocused.current = true
  })
  useEffect(() => {
    if (!focused) return
    onFocus()
    return appActivity.onForeground(() => onFocus())
  }, [focused])
}
