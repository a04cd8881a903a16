import { use, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref } from 'react'
import type { NativeScrollEvent, ScrollView, ScrollViewProps } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useKeyboardAwareScroll } from '../screen/useKeyboardAwareScroll'
import { KeyboardRevealProvider } from '../screen/useKeyboardReveal'
import { ScrollIntoViewContext } from './ScrollIntoView'
import { SheetDragContext } from './SheetPanel'

const REPORT_EVERY_MS = 100

type ScrollMetrics = Pick<NativeScrollEvent, 'contentOffset' | 'layoutMeasurement' | 'contentSize'>

interface SheetScrollViewProps extends Omit<ScrollViewProps, 'onScroll'> {
  ref?: Ref<ScrollView>
  /** Called every 100 ms while the list scrolls, and when it stops. */
  onScroll?: (event: { nativeEvent: ScrollMetrics }) => void
}

/** A list inside a sheet. Dragging down from the top of the list moves the sheet. */
export function SheetScrollView({
  onScroll,
  onLayout,
  onContentSizeChange,
  onTouchStart,
  ref,
  ...rest
}: SheetScrollViewProps) {
  const sheet = use(SheetDragContext)
  const { bottom } = useSafeAreaInsets()
  const scrollY = sheet?.scrollY
  const startOffset = rest.contentOffset?.y
  const [initialOffset] = useState(startOffset ?? 0)
  const lastScroll = useSharedValue<ScrollMetrics | null>(null)
  // True while a call of `onScroll` is scheduled. Further scroll events then schedule no other.
  const isReportPending = useSharedValue(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const listRef = useRef<ScrollView>(null)
  useImperativeHandle(ref, () => listRef.current as ScrollView, [])
  const offset = () => lastScroll.get()?.contentOffset.y ?? initialOffset
  const {
    reveal: scrollAboveKeyboard,
    show: scrollIntoView,
    settle: keepInView,
    viewerProps,
  } = useKeyboardAwareScroll(listRef, offset, bottom)

  // Browsers ignore `contentOffset`, so the list is also scrolled here.
  useLayoutEffect(() => {
    if (startOffset !== undefined) listRef.current?.scrollTo({ y: startOffset, animated: false })
  }, [startOffset])

  useEffect(() => {
    scrollY?.set(initialOffset)
    // Resets the position when the list unmounts, so that the content that replaces it can drag the sheet at
    // once.
    return () => scrollY?.set(0)
  }, [scrollY, initialOffset])
  useEffect(() => () => clearTimeout(timer.current), [])

  /** Calls `onScroll` at once, and cancels the call that `reportSoon` has scheduled. */
  function report() {
    isReportPending.set(false)
    clearTimeout(timer.current)
    timer.current = undefined
    const metrics = lastScroll.get()
    if (metrics) onScroll?.({ nativeEvent: metrics })
  }
  function reportSoon() {
    if (!timer.current) timer.current = setTimeout(report, REPORT_EVERY_MS)
  }
  function storeMetrics({ contentOffset, layoutMeasurement, contentSize }: ScrollMetrics) {
    'worklet'
    scrollY?.set(contentOffset.y)
    lastScroll.set({ contentOffset, layoutMeasurement, contentSize })
  }
  function handleStop(event: ScrollMetrics) {
    'worklet'
    storeMetrics(event)
    if (onScroll) scheduleOnRN(report)
  }

  const scrollHandler = useAnimatedScrollHandler({
    onScroll: event => {
      storeMetrics(event)
      if (!onScroll || isReportPending.get()) return
      isReportPending.set(true)
      scheduleOnRN(reportSoon)
    },
    onEndDrag: handleStop,
    onMomentumEnd: handleStop,
  })

  const list = (
    <Animated.ScrollView
      bounces={false}
      overScrollMode="never"
      scrollEventThrottle={16}
      // While the keyboard is open, the first tap on a control would otherwise only close the keyboard.
      keyboardShouldPersistTaps="handled"
      {...viewerProps}
      {...rest}
      ref={listRef}
      onScroll={scrollHandler}
      onTouchStart={event => {
        onTouchStart?.(event)
        viewerProps.onTouchStart()
      }}
      onLayout={event => {
        onLayout?.(event)
        keepInView({ layoutChanged: true })
      }}
      onContentSizeChange={(width, height) => {
        onContentSizeChange?.(width, height)
        keepInView()
      }}
    />
  )
  return (
    <KeyboardRevealProvider value={scrollAboveKeyboard}>
      <ScrollIntoViewContext value={scrollIntoView}>
        {sheet ? (
          <GestureDetector gesture={Gesture.Native().simultaneousWithExternalGesture(sheet.drag)}>
            {list}
          </GestureDetector>
        ) : (
          list
        )}
      </ScrollIntoViewContext>
    </KeyboardRevealProvider>
  )
}
