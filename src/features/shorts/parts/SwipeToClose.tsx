import { useIsFocused } from 'expo-router'
import { use, useEffect, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { appRadius } from '@/design/appStyles'
import { web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { onlyInBrowsers } from '@/platform/webOnly'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { CLIP_SWIPE_MOTION, clipSwipeGoesBack } from '@/rules/shorts/clipSwipe'
import { ZoomStageTop } from '@/frame/zoom/ZoomStageTop'

const ENTER = Easing.bezier(...SHEET_MOTION.enter)
const EXIT = Easing.bezier(...SHEET_MOTION.exit)

interface SwipeToCloseProps {
  testID: string
  enabled: boolean
  /** Called when the page starts to leave after a swipe. */
  onCloseStart?: () => void
  onClose?: () => void
  onHeight: (height: number) => void
  children: ReactNode
}

/** A page that closes by a swipe to either side. */
export function SwipeToClose({
  testID,
  enabled,
  onCloseStart,
  onClose,
  onHeight,
  children,
}: SwipeToCloseProps) {
  const window = useWindowDimensions()
  const reducedMotion = useReducedMotion()
  const zoomStage = use(ZoomStageTop)
  const focused = useIsFocused()
  const drag = useSharedValue(0)
  const dragStart = useSharedValue(0)
  const exitProgress = useSharedValue(0)
  const size = useSharedValue({ width: 1, height: 1 })

  // A page in a tab stays mounted after it was swiped away, so its position is reset when the viewer returns
  // to it.
  useEffect(() => {
    if (!focused) return
    drag.set(0)
    exitProgress.set(0)
  }, [focused, drag, exitProgress])

  const reportCloseStart = () => onCloseStart?.()
  const close = () => onClose?.()
  const closeAfterDrop = () => {
    // Otherwise the page would also fly back to the card that opened it.
    zoomStage?.away()
    close()
  }
  const slideBack = () => {
    'worklet'
    drag.set(withTiming(0, { duration: reducedMotion ? 0 : SHEET_MOTION.ms, easing: ENTER }))
  }
  const swipe = Gesture.Pan()
    .enabled(enabled)
    /** Steeper swipes scroll the feed. */
    .activeOffsetX([-3 * SHEET_MOTION.activatePt, 3 * SHEET_MOTION.activatePt])
    .failOffsetY([-2 * SHEET_MOTION.activatePt, 2 * SHEET_MOTION.activatePt])
    /** The page follows the finger from here, or it would jump by the distance moved so far. */
    .onStart(finger => dragStart.set(finger.translationX))
    .onUpdate(finger => {
      if (!reducedMotion && exitProgress.get() === 0) drag.set(finger.translationX - dragStart.get())
    })
    .onEnd((finger, released) => {
      if (!released || !clipSwipeGoesBack(finger.translationX, finger.velocityX, window.width)) {
        if (exitProgress.get() === 0) slideBack()
        return
      }
      // With reduced motion, the swipe hasn't moved the page. It closes as if by its back button.
      if (reducedMotion) return scheduleOnRN(close)
      scheduleOnRN(reportCloseStart)
      exitProgress.set(
        withTiming(1, { duration: SHEET_MOTION.ms, easing: EXIT }, finished => {
          'worklet'
          if (finished) scheduleOnRN(closeAfterDrop)
        }),
      )
    })
  const pageStyle = useAnimatedStyle(() => {
    const dragFraction = Math.min(1, Math.abs(drag.get()) / size.get().width)
    const exitFraction = exitProgress.get()
    const { dropShrink, shrink, sink } = CLIP_SWIPE_MOTION
    return {
      borderRadius: appRadius.card * Math.min(1, 4 * dragFraction + exitFraction),
      opacity: 1 - exitFraction,
      transform: [
        { translateX: drag.get() },
        { translateY: (sink * dragFraction + exitFraction) * size.get().height },
        { scale: 1 - shrink * dragFraction - dropShrink * exitFraction },
      ],
    }
  })

  return (
    <View style={styles.stage}>
      <GestureDetector gesture={swipe}>
        <Animated.View
          testID={testID}
          onLayout={({ nativeEvent: { layout } }) => {
            size.set({ width: Math.max(1, layout.width), height: Math.max(1, layout.height) })
            onHeight(layout.height)
          }}
          style={[styles.page, pageStyle]}
        >
          {children}
        </Animated.View>
      </GestureDetector>
    </View>
  )
}

const styles = StyleSheet.create({
  /** The background that is visible around the page during a swipe. */
  stage: { flex: 1, backgroundColor: web.scrim },
  page: {
    flex: 1,
    overflow: 'hidden',
    backgroundColor: web.canvas,
    // Otherwise a browser scrolls the whole page to a focused field while its sheet is still opening.
    ...onlyInBrowsers<object>({ overflow: 'clip' }),
  },
})
