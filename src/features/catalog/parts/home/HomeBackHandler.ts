import { router, useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { backButton } from '@/platform/backButton'

/**
 * Draws nothing. Whoever was led to a part of the screen gets back to all of it before leaving the app, or else to the
 * page below.
 */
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
