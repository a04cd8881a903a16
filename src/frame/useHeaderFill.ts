import { useEffect } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { appHeader } from '@/design/appStyles'
import { useReducedMotion } from '@/design/useReducedMotion'

/** Fades in what fills the header, and what is to look like one surface with it. */
export function useHeaderFill(solid: boolean) {
  const still = useReducedMotion()
  const fill = useSharedValue(solid ? 1 : 0)

  useEffect(() => {
    fill.set(withTiming(solid ? 1 : 0, { duration: still ? 0 : appHeader.fadeMs }))
  }, [solid, still, fill])

  return useAnimatedStyle(() => ({ opacity: fill.get() }))
}
