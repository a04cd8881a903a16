import { useLayoutEffect, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets'
import { appNavigation } from '@/design/appStyles'
import { useReducedMotion } from '@/design/useReducedMotion'
import { SHEET_MOTION, sheetCloseMs } from '@/rules/design/sheetMotion'
import { tabAt } from '@/rules/shell/tabAt'

/** A drag that ends further outside the bar than this opens no tab. */
const LEAVE_PT = 24

/** How much taller the pill gets while it is dragged, as a share of its height. */
const LIFT = 0.08
const LIFTING = { duration: 120 }

const VERTICAL_PT = 16
const NONE = -1

interface TabDragOptions {
  count: number
  /** Index of the selected tab, or -1. */
  selected: number
  open: (index: number) => void
}

/** Lets the viewer drag the pill that marks the selected tab. The tab where the drag ends opens. */
export function useTabDrag({ count, selected, open }: TabDragOptions) {
  const still = useReducedMotion()
  const [row, setRow] = useState({ width: 0, height: 0 })
  const [hover, setHover] = useState(NONE)
  const x = useSharedValue(0)
  const shown = useSharedValue(selected === NONE ? 0 : 1)
  const lifted = useSharedValue(0)
  const over = useSharedValue(NONE)
  const dropped = useSharedValue(NONE)

  const { gap } = appNavigation
  const width = Math.max(0, (row.width - gap * (count - 1)) / count)
  const step = row.width && width + gap

  /**
   * Moves the pill to the selected tab, and hides it when no tab is selected. After a drag, the pill is
   * already moving there.
   */
  useLayoutEffect(() => {
    scheduleOnUI(() => {
      shown.set(selected === NONE ? 0 : 1)
      if (selected !== NONE && selected !== dropped.get()) x.set(selected * step)
      dropped.set(NONE)
    })
  }, [selected, step, shown, x, dropped])

  function drop(index: number) {
    setHover(NONE)
    open(index)
  }

  function lift(to: number) {
    'worklet'
    lifted.set(still ? 0 : withTiming(to, LIFTING))
  }
  function settle(target: number, speed: number) {
    'worklet'
    const duration = sheetCloseMs(Math.abs(target - x.get()), Math.abs(speed))
    x.set(still ? target : withTiming(target, { duration, easing: Easing.bezier(...SHEET_MOTION.enter) }))
  }
  function back(speed: number) {
    'worklet'
    scheduleOnRN(setHover, NONE)
    if (selected === NONE) shown.set(0)
    else settle(selected * step, speed)
  }
  function follow(finger: number) {
    'worklet'
    x.set(Math.min(Math.max(finger - width / 2, 0), (count - 1) * step))
    const index = tabAt(finger, step, count)
    if (index === over.get()) return
    over.set(index)
    scheduleOnRN(setHover, index)
  }

  const pan = Gesture.Pan()
    .withTestId('tab-drag')
    .activeOffsetX([-SHEET_MOTION.activatePt, SHEET_MOTION.activatePt])
    .failOffsetY([-VERTICAL_PT, VERTICAL_PT])
    .onStart(finger => {
      shown.set(1)
      lift(1)
      follow(finger.x)
    })
    .onUpdate(finger => follow(finger.x))
    .onEnd((finger, released) => {
      if (!released) return
      if (finger.y < -LEAVE_PT || finger.y > row.height + LEAVE_PT) return back(finger.velocityX)
      const index = tabAt(finger.x, step, count)
      if (index !== selected) dropped.set(index)
      settle(index * step, finger.velocityX)
      scheduleOnRN(drop, index)
    })
    .onFinalize((_, released) => {
      if (over.get() === NONE) return
      over.set(NONE)
      lift(0)
      if (!released) back(0)
    })

  const pill = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ translateX: x.get() }, { scaleY: 1 + lifted.get() * LIFT }],
  }))

  return {
    pan,
    pill: [pill, { width }],
    /** Index of the tab under the finger, otherwise of the selected one. */
    shownTab: hover === NONE ? selected : hover,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setRow(nativeEvent.layout),
  }
}
