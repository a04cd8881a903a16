import { useEffect, useState } from 'react'
import { AccessibilityInfo } from 'react-native'
import Animated from 'react-native-reanimated'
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
  const [moving, setMoving] = useState(false)
  useEffect(() => void AccessibilityInfo.isReduceMotionEnabled().then(still => setMoving(!still)), [])
  const ring = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    borderWidth: progressCircle.strokeWidth,
    borderColor: color,
    borderRightColor: 'transparent',
  }
  return <Animated.View style={[ring, moving && turning]} />
}
