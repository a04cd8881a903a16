import { useWindowDimensions } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import {
  Easing,
  useAnimatedScrollHandler,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { useReducedMotion } from '@/design/useReducedMotion'
import { SHEET_MOTION, sheetShouldClose } from '@/rules/design/sheetMotion'

const FOLD_ENTER = Easing.bezier(...SHEET_MOTION.enter)
const DOWN_PT = 1.5 * SHEET_MOTION.activatePt
const SIDEWAYS_PT = 3 * SHEET_MOTION.activatePt

interface FoldDragOptions {
  enabled: boolean
  dragOffset: SharedValue<number>
  folding: SharedValue<boolean>
  /** Starts to shrink the page. Runs on the UI thread. */
  startFold: () => void
}

/**
 * The drag gestures of a watch page. When the list is at its top, dragging down shrinks the page into the
 * mini player. Otherwise it scrolls the list.
 */
export function useFoldDrag({ enabled, dragOffset, folding, startFold }: FoldDragOptions) {
  const { height } = useWindowDimensions()
  const reducedMotion = useReducedMotion()
  const scrollY = useSharedValue(0)
  // True if the list was at its top when the drag started. Only then does the drag move the page.
  const fromTop = useSharedValue(true)

  const scrollGesture = Gesture.Native()
  const pan = Gesture.Pan()
    .withTestId('watch-fold')
    .enabled(enabled)
    .activeOffsetY(DOWN_PT)
    .failOffsetY(-SHEET_MOTION.activatePt)
    .failOffsetX([-SIDEWAYS_PT, SIDEWAYS_PT])
    .simultaneousWithExternalGesture(scrollGesture)
    .onStart(() => fromTop.set(scrollY.get() <= 0))
    .onUpdate(finger => {
      if (fromTop.get() && !folding.get()) dragOffset.set(Math.max(0, finger.translationY))
    })
    .onEnd((finger, released) => {
      if (!fromTop.get() || folding.get()) return
      if (released && sheetShouldClose(finger.translationY, finger.velocityY, height)) startFold()
      else
        dragOffset.set(withTiming(0, { duration: reducedMotion ? 0 : SHEET_MOTION.ms, easing: FOLD_ENTER }))
    })

  const onScroll = useAnimatedScrollHandler(event => scrollY.set(event.contentOffset.y))
  return { pan, scrollGesture, onScroll, scrollY }
}
