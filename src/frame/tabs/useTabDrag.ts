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
  const reducedMotion = useReducedMotion()
  const [row, setRow] = useState({ width: 0, height: 0 })
  const [hoveredTab, setHoveredTab] = useState(NONE)
  const x = useSharedValue(0)
  const pillOpacity = useSharedValue(selected === NONE ? 0 : 1)
  // How far the pill is stretched: 0 at rest, 1 while it is dragged. Always 0 with reduced motion.
  const lifted = useSharedValue(0)
  const fingerTab = useSharedValue(NONE)
  const droppedTab = useSharedValue(NONE)

  const { gap } = appNavigation
  const width = Math.max(0, (row.width - gap * (count - 1)) / count)
  // Distance from one tab to the next, or 0 before the first layout.
  const step = row.width && width + gap

  // Moves the pill to the selected tab, and hides it when no tab is selected. After a drag, the pill is
  // already moving there.
  useLayoutEffect(() => {
    scheduleOnUI(() => {
      pillOpacity.set(selected === NONE ? 0 : 1)
      if (selected !== NONE && selected !== droppedTab.get()) x.set(selected * step)
      droppedTab.set(NONE)
    })
  }, [selected, step, pillOpacity, x, droppedTab])

  function drop(index: number) {
    setHoveredTab(NONE)
    open(index)
  }

  function liftPill(to: number) {
    'worklet'
    lifted.set(reducedMotion ? 0 : withTiming(to, LIFTING))
  }
  function movePill(target: number, speed: number) {
    'worklet'
    const duration = sheetCloseMs(Math.abs(target - x.get()), Math.abs(speed))
    x.set(
      reducedMotion ? target : withTiming(target, { duration, easing: Easing.bezier(...SHEET_MOTION.enter) }),
    )
  }
  function returnPill(speed: number) {
    'worklet'
    scheduleOnRN(setHoveredTab, NONE)
    if (selected === NONE) pillOpacity.set(0)
    else movePill(selected * step, speed)
  }
  function followFinger(fingerX: number) {
    'worklet'
    x.set(Math.min(Math.max(fingerX - width / 2, 0), (count - 1) * step))
    const index = tabAt(fingerX, step, count)
    if (index === fingerTab.get()) return
    fingerTab.set(index)
    scheduleOnRN(setHoveredTab, index)
  }

  const pan = Gesture.Pan()
    .withTestId('tab-drag')
    .activeOffsetX([-SHEET_MOTION.activatePt, SHEET_MOTION.activatePt])
    .failOffsetY([-VERTICAL_PT, VERTICAL_PT])
    .onStart(finger => {
      pillOpacity.set(1)
      liftPill(1)
      followFinger(finger.x)
    })
    .onUpdate(finger => followFinger(finger.x))
    .onEnd((finger, hasSucceeded) => {
      if (!hasSucceeded) return // `onFinalize` returns the pill
      const hasLeftBar = finger.y < -LEAVE_PT || finger.y > row.height + LEAVE_PT
      if (hasLeftBar) return returnPill(finger.velocityX)
      const index = tabAt(finger.x, step, count)
      if (index !== selected) droppedTab.set(index)
      movePill(index * step, finger.velocityX)
      scheduleOnRN(drop, index)
    })
    .onFinalize((_, hasSucceeded) => {
      if (fingerTab.get() === NONE) return // the touch never became a drag
      fingerTab.set(NONE)
      liftPill(0)
      if (!hasSucceeded) returnPill(0)
    })

  const pillStyle = useAnimatedStyle(() => ({
    opacity: pillOpacity.get(),
    transform: [{ translateX: x.get() }, { scaleY: 1 + lifted.get() * LIFT }],
  }))

  return {
    pan,
    pill: [pillStyle, { width }],
    /** Index of the tab under the finger, otherwise of the selected one. */
    shownTab: hoveredTab === NONE ? selected : hoveredTab,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setRow(nativeEvent.layout),
  }
}
