import { useState } from 'react'
import Animated from 'react-native-reanimated'
import { useReducedMotion } from '../useReducedMotion'
import { vordaTheme } from '../vordaTheme'

const { progressCircle } = vordaTheme.component.actionButton.base.loading

const turning = {
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: progressCircle.periodMs,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const

interface SpinnerProps {
  diameter: number
  color: string
}

/** An open ring that turns, and stands still for those who asked the system for less motion. */
export function Spinner({ diameter, color }: SpinnerProps) {
  const still = useReducedMotion()
  /** All turn together, so that one that takes another's place goes on as the same. */
  const [begun] = useState(() => ({ animationDelay: -(Date.now() % progressCircle.periodMs) }))
  const ring = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    borderWidth: progressCircle.strokeWidth,
    borderColor: color,
    borderRightColor: 'transparent',
  }
  return <Animated.View style={[ring, !still && turning, !still && begun]} />
}
