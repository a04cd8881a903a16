import { createContext, type ReactNode, type Ref } from 'react'
import { View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native'
import { Gesture, GestureDetector, type GestureType } from 'react-native-gesture-handler'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type AnimatedStyle,
  type SharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { SHEET_MOTION, sheetCloseMs, sheetDragOffset, sheetShouldClose } from '@/rules/design/sheetMotion'
import { SHEET_HEAD_ROOM, sheetLook } from './sheetLook'
import { SHEET_ENTER_EASING } from './useSheetSlide'

/**
 * Connects the lists inside a sheet with the sheet's drag gesture, so that one movement can scroll the list
 * and drag the sheet. `scrollY` is the list's scroll position.
 */
export const SheetDragContext = createContext<{
  scrollY: SharedValue<number>
  drag: GestureType
} | null>(null)

const SIDEWAYS_PT = 3 * SHEET_MOTION.activatePt

interface SheetPanelProps {
  ref?: Ref<View>
  /** How far the panel is moved down, in points. */
  offset: SharedValue<number>
  height: SharedValue<number>
  /** True while the panel slides out after a drag. */
  closing: SharedValue<boolean>
  /** True while the panel slides out because its parent has closed it. It then no longer follows the finger. */
  closedByParent: SharedValue<boolean>
  draggable: boolean
  dragGrabberAtAnyScroll?: boolean
  /** True with reduced motion: the panel then moves without an animation. */
  still: boolean
  onDragClose: () => void
  onDragExitDone: () => void
  onLayout: (event: LayoutChangeEvent) => void
  onEscape: () => void
  grabber: boolean
  role?: 'dialog'
  style?: StyleProp<AnimatedStyle<StyleProp<ViewStyle>>>
  testID?: string
  children?: ReactNode
}

/** The visible panel of a sheet. Dragging or flicking it down closes the sheet. */
export function SheetPanel({
  ref,
  offset,
  height,
  closing: closingAfterDrag,
  closedByParent,
  draggable,
  dragGrabberAtAnyScroll = false,
  still,
  onDragClose,
  onDragExitDone,
  onLayout,
  onEscape,
  grabber,
  role,
  style,
  testID,
  children,
}: SheetPanelProps) {
  const scrollY = useSharedValue(0)
  // True during a drag, unless the sheet was already sliding out when the drag started.
  const following = useSharedValue(false)
  const fromGrabber = useSharedValue(false)
  // The finger's position at which the sheet starts to move.
  const origin = useSharedValue(0)

  const pan = Gesture.Pan()
    .withTestId('sheet-drag')
    .enabled(draggable)
    .activeOffsetY([-SHEET_MOTION.activatePt, SHEET_MOTION.activatePt])
    .failOffsetX([-SIDEWAYS_PT, SIDEWAYS_PT])
    .onBegin(finger => {
      fromGrabber.set(dragGrabberAtAnyScroll && finger.y >= 0 && finger.y < SHEET_HEAD_ROOM)
    })
    .onStart(finger => {
      following.set(!closingAfterDrag.get() && !closedByParent.get())
      origin.set(finger.translationY)
    })
    .onUpdate(finger => {
      if (!following.get() || closedByParent.get()) return
      // The finger scrolls the list first. The sheet starts to move once the list has reached its top.
      if (!fromGrabber.get() && scrollY.get() > 0 && offset.get() <= 0) origin.set(finger.translationY)
      else offset.set(sheetDragOffset(finger.translationY, origin.get()))
    })
    .onEnd((finger, released) => {
      if (!following.get()) return
      following.set(false)
      if (closedByParent.get()) return
      const dragOffset = sheetDragOffset(finger.translationY, origin.get())
      // False when the finger has scrolled the list: a flick there must not close the sheet.
      const movesSheet = fromGrabber.get() || scrollY.get() <= 0 || offset.get() > 0
      if (released && movesSheet && sheetShouldClose(dragOffset, finger.velocityY, height.get())) {
        closingAfterDrag.set(true)
        const duration = still ? 0 : sheetCloseMs(height.get() - offset.get(), finger.velocityY)
        offset.set(
          withTiming(height.get(), { duration, easing: Easing.linear }, finished => {
            'worklet'
            if (finished) scheduleOnRN(onDragExitDone)
          }),
        )
        scheduleOnRN(onDragClose)
      } else {
        offset.set(withTiming(0, { duration: still ? 0 : SHEET_MOTION.ms, easing: SHEET_ENTER_EASING }))
      }
    })

  const slideStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }))

  return (
    <GestureDetector gesture={pan}>
      <Animated.View
        ref={ref}
        testID={testID}
        role={role}
        accessibilityViewIsModal
        onAccessibilityEscape={onEscape}
        onLayout={onLayout}
        style={[style, slideStyle]}
      >
        <SheetDragContext value={{ scrollY, drag: pan }}>{children}</SheetDragContext>
        {grabber && (
          <View style={sheetLook.grabberRow}>
            <View style={sheetLook.grabber} />
          </View>
        )}
      </Animated.View>
    </GestureDetector>
  )
}
