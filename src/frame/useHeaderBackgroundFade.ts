import { useEffect } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { appHeader } from '@/design/appStyles'
import { useReducedMotion } from '@/design/useReducedMotion'

/** Returns a style for the header's background, which fades in when `solid` is true, and out otherwise. */
export function useHeaderBackgroundFade(solid: boolean) {
  const still = useReducedMotion()
  const fill = useSharedValue(solid ? 1 : 0)

  useEffect(() => {
    fill.set(withTiming(solid ? 1 : 0, { duration: still ? 0 : appHeader.fadeMs }))
  }, [solid, still, fill])

  return useAnimatedStyle(() => ({ opacity: fill.get() }))
}
