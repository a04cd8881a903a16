import { useEffect } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { appHeader } from '@/design/appStyles'
import { useReducedMotion } from '@/design/useReducedMotion'

/**
 * Returns a style that fades the header's background in when `solid` becomes true, and out when it becomes
 * false.
 */
export function useHeaderBackgroundFade(solid: boolean) {
  const still = useReducedMotion()
  const fill = useSharedValue(solid ? 1 : 0)

  useEffect(() => {
    fill.set(withTiming(solid ? 1 : 0, { duration: still ? 0 : appHeader.fadeMs }))
  }, [solid, still, fill])

  return useAnimatedStyle(() => ({ opacity: fill.get() }))
}
