import { useEffect, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { useReducedMotion } from '../useReducedMotion'

interface FadingInProps {
  ms?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** How content comes in that had to be waited for. The package's own entrances cost a start dearly. */
export function FadingIn({ ms = SHEET_MOTION.ms, style, children }: FadingInProps) {
  const still = useReducedMotion()
  const opacity = useSharedValue(still ? 1 : 0)
  useEffect(
    () => opacity.set(withTiming(1, { duration: ms, easing: Easing.bezier(...SHEET_MOTION.enter) })),
    [opacity, ms],
  )
  const look = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return <Animated.View style={[style, look]}>{children}</Animated.View>
}
