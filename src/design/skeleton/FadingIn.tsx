import { useEffect, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { useReducedMotion } from '../useReducedMotion'
import { arrivalFade } from './arrivalFade'

interface FadingInProps {
  ms?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Fades in content that had to load. */
export function FadingIn({ ms, style, children }: FadingInProps) {
  const reducedMotion = useReducedMotion()
  const opacity = useSharedValue(reducedMotion ? 1 : 0)
  useEffect(() => opacity.set(arrivalFade(ms)), [opacity, ms])
  const fadeStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return <Animated.View style={[style, fadeStyle]}>{children}</Animated.View>
}
