import type { ReactNode } from 'react'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { useReducedMotion } from '../useReducedMotion'
import { vordaTheme } from '../vordaTheme'

const { periodMs, minOpacity } = vordaTheme.component.skeleton.base.enabled.motion

/** The two halves of a quadratic ease in and out, which one curve alone only comes near. */
const speedUp = cubicBezier(1 / 3, 0, 2 / 3, 1 / 3)
const slowDown = cubicBezier(1 / 3, 2 / 3, 2 / 3, 1)
const halfway = (1 + minOpacity) / 2

const pulsing = {
  animationName: {
    '0%': { opacity: 1, animationTimingFunction: speedUp },
    '25%': { opacity: halfway, animationTimingFunction: slowDown },
    '50%': { opacity: minOpacity, animationTimingFunction: speedUp },
    '75%': { opacity: halfway, animationTimingFunction: slowDown },
    '100%': { opacity: 1 },
  },
  animationDuration: periodMs,
  animationIterationCount: 'infinite',
} as const

interface SkeletonGroupProps {
  label: string
  testID?: string
  children?: ReactNode
}

/** Bones that pulse together and are announced as one thing that is under way. */
export function SkeletonGroup({ label, testID, children }: SkeletonGroupProps) {
  const still = useReducedMotion()
  return (
    <Animated.View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label}
      aria-busy
      testID={testID}
      style={!still && pulsing}
    >
      {children}
    </Animated.View>
  )
}
