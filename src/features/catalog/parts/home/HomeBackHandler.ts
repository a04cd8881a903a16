import { router, useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { backButton } from '@/platform/backButton'

/** Calls `onBack` when the back button would otherwise close the app. Renders nothing. */
export function HomeBackHandler({ onBack }: { onBack: () => void }) {
  const inFront = useIsFocused()
  const back = useEffectEvent(onBack)
  useEffect(() => {
    if (!inFront) return
    return backButton.onPress(() => {
      if (router.canGoBack()) return false
      back()
      return true
    })
  }, [inFront])
  return null
}
