import { useEffect, useLayoutEffect, useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native'
import Animated, {
  createAnimatedComponent,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { Icon } from '@/design/icons/Icon'
import { SHEET_ENTER_EASING } from '@/design/sheet/useSheetSlide'
import { web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'

const TOGGLE_TIMING = { duration: SHEET_MOTION.ms, easing: SHEET_ENTER_EASING }
const RELEASE_TIMING = { duration: 200, easing: SHEET_ENTER_EASING }
const PRESSED_SCALE = 0.94

/** How much faster than the animation the old text of a label fades out. */
const FADE_OUT_SPEED = 1.4

/** Distance in points that a label moves when its text changes. */
export const ROLL = 14

export const AnimatedPressable = createAnimatedComponent(Pressable)

/**
 * Returns a value that animates to 1 when `on` becomes true, and back to 0. The first value is not animated.
 */
export function useToggleProgress(on: boolean): SharedValue<number> {
  const reducedMotion = useReducedMotion()
  const target = on ? 1 : 0
  const progress = useSharedValue(target)
  useEffect(() => {
    progress.set(reducedMotion ? target : withTiming(target, TOGGLE_TIMING))
  }, [progress, reducedMotion, target])
  return progress
}

export const useToggleFill = (progress: SharedValue<number>, off: string, on: string) =>
  useAnimatedStyle(() => ({ backgroundColor: interpolateColor(progress.get(), [0, 1], [off, on]) }))

/** Shrinks a control while it is pressed. */
export function usePressScale() {
  const scale = useSharedValue(1)
  return {
    style: useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] })),
    onPressIn: () => scale.set(PRESSED_SCALE),
    onPressOut: () => scale.set(withTiming(1, RELEASE_TIMING)),
  }
}

interface Label {
  text: string
  style?: StyleProp<TextStyle>
  /** Shown before the text. */
  children?: ReactNode
}

interface RollingLabelProps extends Label {
  /** Direction of the animation: a new text enters from below when true, from above when false. */
  on: boolean
  gap?: number
}

interface Roll {
  label: Label
  leaving: Label | null
  /** 1 upwards, -1 downwards. */
  direction: 1 | -1
}

/** A label whose new text rolls in while the old one rolls out. */
export function RollingLabel({ text, on, style, gap = 0, children }: RollingLabelProps) {
  const reducedMotion = useReducedMotion()
  const progress = useSharedValue(1)
  const label: Label = { text, style, children }
  const [roll, setRoll] = useState<Roll>({ label, leaving: null, direction: 1 })
  const { leaving, direction } = roll
  // Set while rendering, because the new text would otherwise appear for a moment before it rolls in.
  if (roll.label.text !== text)
    setRoll({ label, leaving: reducedMotion ? null : roll.label, direction: on ? 1 : -1 })

  useLayoutEffect(() => {
    if (!roll.leaving) return
    /** Ends only this animation, as another change of the text may already have started the next one. */
    const end = () => setRoll(current => (current === roll ? { ...roll, leaving: null } : current))
    progress.set(0)
    progress.set(
      withTiming(1, TOGGLE_TIMING, finished => {
        'worklet'
        if (finished) scheduleOnRN(end)
      }),
    )
  }, [progress, roll])

  const enteringStyle = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: direction * ROLL * (1 - progress.get()) }],
  }))
  const leavingStyle = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - FADE_OUT_SPEED * progress.get()),
    transform: [{ translateY: -direction * ROLL * progress.get() }],
  }))
  return (
    <View style={styles.label}>
      <Animated.View style={[styles.row, { gap }, enteringStyle]}>
        {children}
        <Text numberOfLines={1} style={[styles.text, style]}>
          {text}
        </Text>
      </Animated.View>
      {leaving && (
        <Animated.View
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={[styles.row, styles.leaving, { gap }, leavingStyle]}
        >
          {leaving.children}
          <Text numberOfLines={1} style={[styles.text, leaving.style]}>
            {leaving.text}
          </Text>
        </Animated.View>
      )}
    </View>
  )
}

interface FillingBookmarkProps {
  progress: SharedValue<number>
  size: number
  color?: string
}

/**
 * A bookmark icon that fills from the bottom. A clipping view slides up, while the filled icon in it moves
 * down to stay in place.
 */
export function FillingBookmark({ progress, size, color = web.text1 }: FillingBookmarkProps) {
  const paneStyle = useAnimatedStyle(() => ({ transform: [{ translateY: size * (1 - progress.get()) }] }))
  const iconStyle = useAnimatedStyle(() => ({ transform: [{ translateY: -size * (1 - progress.get()) }] }))
  const square = { width: size, height: size }
  return (
    <View style={[styles.clip, square]}>
      <Icon name="bookmark" size={size} color={color} />
      <Animated.View style={[styles.pane, square, paneStyle]}>
        <Animated.View style={iconStyle}>
          <Icon name="bookmark" filled size={size} color={color} />
        </Animated.View>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  label: { flexShrink: 1, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', flexShrink: 1 },
  text: { flexShrink: 1, includeFontPadding: false },
  /** Wider than the label, so that a long old text isn't cut off when the new one is short. */
  leaving: { position: 'absolute', left: -2 * ROLL, right: -2 * ROLL, pointerEvents: 'none' },
  clip: { overflow: 'hidden' },
  pane: { position: 'absolute', overflow: 'hidden', pointerEvents: 'none' },
})
