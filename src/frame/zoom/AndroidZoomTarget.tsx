import type { ReactNode } from 'react'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { ZoomLanding } from './ZoomLanding'
import { posterVeil } from './zoomValues'

/** A poster that stays hidden while a flying card covers it. */
export function AndroidZoomTarget({ children }: { children?: ReactNode }) {
  const veiled = useAnimatedStyle(() => ({ opacity: 1 - posterVeil.get() }))
  return (
    <ZoomLanding>
      <Animated.View style={veiled}>{children}</Animated.View>
    </ZoomLanding>
  )
}
