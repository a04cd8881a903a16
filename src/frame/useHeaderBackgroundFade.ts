import { useEffect } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { appHeader } from '@/design/appStyles'
import { useReducedMotion } from '@/design/useReducedMotion'

/**
 * Returns a style that fades the header's background in when `solid` becomes true, and out when it becomes
 * false.
 */
export function useHeaderBackgroundFade(solid: boolean) {
  const reducedMotion = useReducedMotion()
  const opacity = useSharedValue(solid ? 1 : 0)

  useEffect(() => {
    opacity.set(withTiming(solid ? 1 : 0, { duration: reducedMotion ? 0 : appHeader.fadeMs }))
  }, [solid, reducedMotion, opacity])

  return useAnimatedStyle(() => ({ opacity: opacity.get() }))
}
