import { use, useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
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

type ScrollPlace = Pick<NativeScrollEvent, 'contentOffset' | 'layoutMeasurement' | 'contentSize'>

interface SheetScrollViewProps extends Omit<ScrollViewProps, 'onScroll'> {
  ref?: Ref<ScrollView>
  /** Called every 100 ms while the list scrolls, and when it stops. */
  onScroll?: (event: { nativeEvent: ScrollPlace }) => void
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
  const [start] = useState(rest.contentOffset?.y ?? 0)
  const place = useSharedValue<ScrollPlace | null>(null)
  const waiting = useSharedValue(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const view = useRef<ScrollView>(null)
  useImperativeHandle(ref, () => view.current as ScrollView, [])
  const offset = () => place.get()?.contentOffset.y ?? start
  const { reveal, show, settle, viewerProps } = useKeyboardAwareScroll(view, offset, bottom)

  useEffect(() => {
    scrollY?.set(start)
    /**
     * Resets the position when the list unmounts, so that the content that replaces it can drag the sheet at
     * once.
     */
    return () => scrollY?.set(0)
  }, [scrollY, start])
  useEffect(() => () => clearTimeout(timer.current), [])

  function report() {
    waiting.set(false)
    clearTimeout(timer.current)
    timer.current = undefined
    const latest = place.get()
    if (latest) onScroll?.({ nativeEvent: latest })
  }
  function reportSoon() {
    if (!timer.current) timer.current = setTimeout(report, REPORT_EVERY_MS)
  }
  function keep({ contentOffset, layoutMeasurement, contentSize }: ScrollPlace) {
    'worklet'
    scrollY?.set(contentOffset.y)
    place.set({ contentOffset, layoutMeasurement, contentSize })
  }
  function stop(event: ScrollPlace) {
    'worklet'
    keep(event)
    if (onScroll) scheduleOnRN(report)
  }

  const follow = useAnimatedScrollHandler({
    onScroll: event => {
      keep(event)
      if (!onScroll || waiting.get()) return
      waiting.set(true)
      scheduleOnRN(reportSoon)
    },
    onEndDrag: stop,
    onMomentumEnd: stop,
  })

  const list = (
    <Animated.ScrollView
      bounces={false}
      overScrollMode="never"
      scrollEventThrottle={16}
      /** While the keyboard is open, the first tap on a control would otherwise only close the keyboard. */
      keyboardShouldPersistTaps="handled"
      {...viewerProps}
      {...rest}
      ref={view}
      onScroll={follow}
      onTouchStart={event => {
        onTouchStart?.(event)
        viewerProps.onTouchStart()
      }}
      onLayout={event => {
        onLayout?.(event)
        settle(true)
      }}
      onContentSizeChange={(width, height) => {
        onContentSizeChange?.(width, height)
        settle()
      }}
    />
  )
  return (
    <KeyboardRevealProvider value={reveal}>
      <ScrollIntoViewContext value={show}>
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
