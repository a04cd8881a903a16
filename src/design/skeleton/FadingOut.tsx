import { useDeferredValue, useState, type ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { useReducedMotion } from '../useReducedMotion'
import { useAfterDelay } from './useAfterDelay'

interface FadingOutProps {
  shown: boolean
  children: ReactNode
}

/** What covers its host and fades when it goes, as fast as a sheet that comes up in its place. */
export function FadingOut({ shown, children }: FadingOutProps) {
  const still = useReducedMotion()
  const [wasShown, setWasShown] = useState(shown)
  if (shown && !wasShown) setWasShown(true)
  /** Drawing what comes in its place may take a moment. */
  const late = useDeferredValue(shown)
  const up = shown || late
  const gone = useAfterDelay(!up, SHEET_MOTION.ms)
  if (!wasShown || gone) return null
  const motion = { transitionProperty: 'opacity', transitionDuration: still ? 0 : SHEET_MOTION.ms } as const
  return <Animated.View style={[styles.cover, motion, !up && styles.leaving]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, zIndex: 20 },
  leaving: { opacity: 0, pointerEvents: 'none' },
})
