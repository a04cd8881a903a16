import type { ReactNode } from 'react'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { ZoomLanding } from './ZoomLanding'
import { posterVeil } from './zoomValues'

/** The poster of a page. Hidden while the card that opened the page flies to the poster's position. */
export function AndroidZoomTarget({ children }: { children?: ReactNode }) {
  const posterStyle = useAnimatedStyle(() => ({ opacity: 1 - posterVeil.get() }))
  return (
    <ZoomLanding>
      <Animated.View style={posterStyle}>{children}</Animated.View>
    </ZoomLanding>
  )
}
