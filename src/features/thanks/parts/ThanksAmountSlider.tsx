import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { appRadius, appSize } from '@/design/appStyles'
import { web } from '@/design/theme'
import { DragArea } from '@/platform/dragArea'
import {
  thanksSliderMarks,
  thanksSliderPosition,
  thanksStep,
  thanksStopIndex,
} from '@/rules/thanks/thanksAmounts'
import { thanksCoins } from '@/rules/thanks/thanksText'
import { THANKS_TEXTS } from '@/rules/thanks/thanksTexts'

const THUMB_SIZE = 24
const TRACK_HEIGHT = 6
const MARK_SIZE = 4

interface ThanksAmountSliderProps {
  /** The amounts to choose from, ascending. */
  amounts: readonly number[]
  coins: number
  disabled: boolean
  onChange: (amount: number) => void
}

/** A slider with evenly spaced amounts. Scrolling the page across it doesn't change the amount. */
export function ThanksAmountSlider({ amounts, coins, disabled, onChange }: ThanksAmountSliderProps) {
  const { locale } = useVorda()
  const say = useWords(THANKS_TEXTS)
  const [width, setWidth] = useState(0)
  const thumbPosition = `${100 * thanksSliderPosition(amounts, coins)}%` as const

  function pick({ x }: { x: number }) {
    if (width <= 0) return
    const lastIndex = amounts.length - 1
    const fraction = (x - THUMB_SIZE / 2) / width
    const amount = amounts[Math.min(lastIndex, Math.max(0, Math.round(fraction * lastIndex)))]
    if (amount !== undefined && amount !== coins) onChange(amount)
  }
  const step = (direction: number) => {
    if (!disabled) onChange(thanksStep(amounts, coins, direction))
  }
  // Starts after 4 points sideways, but leaves a movement of 10 points up or down to the page.
  const slide = Gesture.Pan()
    .enabled(!disabled)
    .activeOffsetX([-4, 4])
    .failOffsetY([-10, 10])
    .onStart(pick)
    .onUpdate(pick)
    .runOnJS(true)
  const tap = Gesture.Tap().enabled(!disabled).onEnd(pick).runOnJS(true)

  const arrowKeys = {
    onKeyDown: ({ nativeEvent: { key } }: { nativeEvent: { key: string } }) => {
      if (key === 'ArrowLeft') step(-1)
      if (key === 'ArrowRight') step(1)
    },
  }
  return (
    <GestureDetector gesture={Gesture.Exclusive(slide, tap)}>
      <View
        testID="thanks-slider"
        accessible
        focusable={!disabled}
        accessibilityRole="adjustable"
        accessibilityLabel={say('amount')}
        aria-disabled={disabled}
        aria-valuemin={0}
        aria-valuemax={Math.max(0, amounts.length - 1)}
        aria-valuenow={thanksStopIndex(amounts, coins)}
        aria-valuetext={thanksCoins(coins, locale)}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
        {...arrowKeys}
        style={[styles.slider, disabled && styles.disabled]}
      >
        <DragArea />
        <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.rail}>
          <View style={styles.track}>
            <View style={[styles.fill, { width: thumbPosition }]} />
          </View>
          {thanksSliderMarks(amounts).map(mark => (
            <View
              key={mark}
              style={[
                styles.mark,
                {
                  left: `${100 * thanksSliderPosition(amounts, mark)}%`,
                  opacity: coins >= mark ? 0.6 : 0.35,
                },
              ]}
            />
          ))}
          <View style={[styles.thumb, { left: thumbPosition }]} />
        </View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  slider: { paddingHorizontal: THUMB_SIZE / 2 },
  rail: { height: appSize.target, justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  track: {
    height: TRACK_HEIGHT,
    borderRadius: appRadius.pill,
    backgroundColor: web.surface3,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  fill: { height: TRACK_HEIGHT, backgroundColor: web.brand },
  mark: {
    position: 'absolute',
    width: MARK_SIZE,
    height: MARK_SIZE,
    marginLeft: -MARK_SIZE / 2,
    borderRadius: appRadius.pill,
    backgroundColor: web.text1,
    pointerEvents: 'none',
  },
  thumb: {
    position: 'absolute',
    width: THUMB_SIZE,
    height: THUMB_SIZE,
    marginLeft: -THUMB_SIZE / 2,
    borderRadius: appRadius.pill,
    backgroundColor: web.text1,
    pointerEvents: 'none',
  },
})
