import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { useReducedMotion } from '../useReducedMotion'

export const SHEET_ENTER_EASING = Easing.bezier(...SHEET_MOTION.enter)
const EXIT = Easing.bezier(...SHEET_MOTION.exit)

/** A sheet that was dragged shut slides back in unless the parent closes it within this time. */
const ANSWER_MS = 100

/** Slides a sheet in and out. The sheet stays mounted until it is out of view. */
export function useSheetSlide(visible: boolean, onHidden?: () => void) {
  const still = useReducedMotion()
  const window = useWindowDimensions()
  const [mounted, setMounted] = useState(visible)
  const height = useSharedValue(window.height)
  const offset = useSharedValue(window.height)
  const closing = useSharedValue(false)
  /** The latest props, for callbacks of an animation that ends later. */
  const latest = useRef({ visible, onHidden })
  const present = useRef(false)
  const enterPending = useRef(false)
  const returning = useRef<ReturnType<typeof setTimeout>>(undefined)
  const duration = still ? 0 : SHEET_MOTION.ms

  if (visible && !mounted) setMounted(true)

  useLayoutEffect(() => {
    latest.current = { visible, onHidden }
  })

  const slideIn = () => offset.set(withTiming(0, { duration, easing: SHEET_ENTER_EASING }))

  function leave() {
    closing.set(false)
    if (latest.current.visible) {
      clearTimeout(returning.current)
      returning.current = setTimeout(slideIn, ANSWER_MS)
      return
    }
    if (!present.current) return
    present.current = false
    /** Moves the sheet below the whole window, because its content may be taller when it opens again. */
    offset.set(window.height)
    setMounted(false)
    latest.current.onHidden?.()
  }

  function open() {
    if (present.current) {
      closing.set(false)
      if (!enterPending.current) slideIn()
    } else {
      present.current = true
      enterPending.current = true
    }
  }

  function close() {
    enterPending.current = false
    clearTimeout(returning.current)
    if (!present.current || closing.get()) return
    offset.set(
      withTiming(height.get(), { duration, easing: EXIT }, finished => {
        'worklet'
        if (finished) scheduleOnRN(leave)
      }),
    )
  }

  const move = useEffectEvent((inward: boolean) => (inward ? open() : close()))
  useLayoutEffect(() => move(visible), [visible])
  useEffect(() => () => clearTimeout(returning.current), [])

  /** Slides in from the measured height, so that a small sheet does not cross the whole window. */
  function onLayout({ nativeEvent }: LayoutChangeEvent) {
    height.set(nativeEvent.layout.height)
    if (!enterPending.current) return
    enterPending.current = false
    offset.set(nativeEvent.layout.height)
    slideIn()
  }

  return { mounted, still, height, offset, closing, leave, onLayout }
}
