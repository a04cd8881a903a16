import type { ReactNode } from 'react'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { useReducedMotion } from '../useReducedMotion'
import { vordaTheme } from '../vordaTheme'

const { periodMs, minOpacity } = vordaTheme.component.skeleton.base.enabled.motion

/** The two halves of a quadratic ease-in-out, which a single Bézier curve cannot match exactly. */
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

/** `Bone`s that pulse together. Screen readers announce the group as loading. */
export function SkeletonGroup({ label, testID, children }: SkeletonGroupProps) {
  const reducedMotion = useReducedMotion()
  return (
    <Animated.View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label}
      aria-busy
      testID={testID}
      style={!reducedMotion && pulsing}
    >
      {children}
    </Animated.View>
  )
}
