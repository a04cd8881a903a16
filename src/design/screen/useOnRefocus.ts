import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { appActivity } from '@/platform/appActivity'

/** Runs each time the page comes back to the front, from another page or another app, but not when it opens. */
export function useOnRefocus(run: () => void) {
  const focused = useIsFocused()
  const seen = useRef(false)
  const onFocus = useEffectEvent(() => {
    if (seen.current) run()
    seen.current = true
  })
  useEffect(() => {
    if (!focused) return
    onFocus()
    return appActivity.onForeground(() => onFocus())
  }, [focused])
}
