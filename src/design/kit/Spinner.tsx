import { useState } from 'react'
import Animated from 'react-native-reanimated'
import { useReducedMotion } from '../useReducedMotion'
import { vordaTheme } from '../vordaTheme'

const { progressCircle } = vordaTheme.component.actionButton.base.loading

const rotation = {
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: progressCircle.periodMs,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const

interface SpinnerProps {
  diameter: number
  color: string
}

/** A rotating ring. It stands still when the phone is set to reduce motion. */
export function Spinner({ diameter, color }: SpinnerProps) {
  const reducedMotion = useReducedMotion()
  // All spinners rotate in phase, so that one can replace another without a visible jump.
  const [phaseDelay] = useState(() => ({ animationDelay: -(Date.now() % progressCircle.periodMs) }))
  const ring = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    borderWidth: progressCircle.strokeWidth,
    borderColor: color,
    borderRightColor: 'transparent',
  }
  return <Animated.View style={[ring, !reducedMotion && rotation, !reducedMotion && phaseDelay]} />
}
