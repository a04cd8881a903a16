import { useEffect, useState } from 'react'
import { AccessibilityInfo } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'

/** The animations' own answer is as old as the app's start; this one follows the setting. */
export function useReducedMotionNow(): boolean {
  const atStart = useReducedMotion()
  const [reduced, setReduced] = useState(atStart)
  useEffect(() => {
    AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {}) // the answer from the start holds
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced)
    return () => subscription.remove()
  }, [])
  return reduced
}
