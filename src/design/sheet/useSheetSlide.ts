import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { useReducedMotion } from '../useReducedMotion'

export const SHEET_ENTER_EASING = Easing.bezier(...SHEET_MOTION.enter)
const EXIT_EASING = Easing.bezier(...SHEET_MOTION.exit)

/** A sheet that was dragged shut slides back in unless the parent closes it within this time. */
const CLOSE_TIMEOUT_MS = 100

/** Slides a sheet in and out. The sheet stays mounted until it is out of view. */
export function useSheetSlide(visible: boolean, onHidden?: () => void) {
  const reducedMotion = useReducedMotion()
  const window = useWindowDimensions()
  const [mounted, setMounted] = useState(visible)
  const height = useSharedValue(window.height)
  const offset = useSharedValue(window.height)
  // True while the sheet slides out after a drag, but not while `close` slides it out.
  const closingAfterDrag = useSharedValue(false)
  // True once `close` slides the sheet out, until it opens again.
  const closedByParent = useSharedValue(false)
  // The latest props, for callbacks of an animation that ends later.
  const latestProps = useRef({ visible, onHidden })
  // True from opening until the sheet has slid out. Unlike `mounted`, it changes without a render.
  const isPresent = useRef(false)
  // True from opening until the first layout, which starts the slide-in.
  const enterPending = useRef(false)
  const returnTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const duration = reducedMotion ? 0 : SHEET_MOTION.ms

  if (visible && !mounted) setMounted(true)

  useLayoutEffect(() => {
    latestProps.current = { visible, onHidden }
  })

  const slideIn = () => offset.set(withTiming(0, { duration, easing: SHEET_ENTER_EASING }))

  function finishExit() {
    closingAfterDrag.set(false)
    // The sheet was dragged shut, but its parent has not closed it yet.
    if (latestProps.current.visible) {
      clearTimeout(returnTimer.current)
      returnTimer.current = setTimeout(slideIn, CLOSE_TIMEOUT_MS)
      return
    }
    if (!isPresent.current) return
    isPresent.current = false
    // Moves the sheet below the whole window, because its content may be taller when it opens again.
    offset.set(window.height)
    setMounted(false)
    latestProps.current.onHidden?.()
  }

  function open() {
    closedByParent.set(false)
    if (isPresent.current) {
      // The sheet has not slid out completely, so it slides back in from where it is.
      closingAfterDrag.set(false)
      if (!enterPending.current) slideIn()
    } else {
      isPresent.current = true
      enterPending.current = true
    }
  }

  function close() {
    enterPending.current = false
    clearTimeout(returnTimer.current)
    if (!isPresent.current || closingAfterDrag.get()) return
    closedByParent.set(true)
    offset.set(
      withTiming(height.get(), { duration, easing: EXIT_EASING }, finished => {
        'worklet'
        if (finished) scheduleOnRN(finishExit)
      }),
    )
  }

  const move = useEffectEvent((inward: boolean) => (inward ? open() : close()))
  useLayoutEffect(() => move(visible), [visible])
  useEffect(() => () => clearTimeout(returnTimer.current), [])

  /** Starts the slide-in from the measured height, so that a small sheet does not cross the whole window. */
  function onLayout({ nativeEvent }: LayoutChangeEvent) {
    height.set(nativeEvent.layout.height)
    if (!enterPending.current) return
    enterPending.current = false
    offset.set(nativeEvent.layout.height)
    slideIn()
  }

  return {
    mounted,
    still: reducedMotion,
    height,
    offset,
    closing: closingAfterDrag,
    closedByParent,
    finishExit,
    onLayout,
  }
}
