import { useRef, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type HostInstance } from 'react-native'
import Animated from 'react-native-reanimated'
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context'
import { offsetToShowField } from '@/rules/design/revealOffset'
import { ScrollIntoViewContext } from '../sheet/ScrollIntoView'
import { appColumn } from '../appStyles'
import { theme, web } from '../theme'
import { usePageInFront } from './PageInFrontContext'
import { ScrollEndProvider } from './ScrollEndProvider'
import { useAboveKeyboardStyle } from './useAboveKeyboardStyle'
import { FieldRevealProvider } from './useFieldReveal'
import { useKeepScrollPosition } from './useKeepScrollPosition'
import { useKeyboardAwareScroll } from './useKeyboardAwareScroll'
import { KeyboardRevealProvider } from './useKeyboardReveal'
import { usePageBottomPadding } from './usePageBottomPadding'
import { useScrollEndSource } from './useScrollEndSource'

const EDGES_BELOW_HEADER = ['left', 'right'] as const
const EDGES_WITH_TOP = ['top', ...EDGES_BELOW_HEADER] as const

interface PageProps {
  children?: ReactNode
  testID?: string
  /**
   * True for pages that guests can read too. Such a page keeps its scroll position when the viewer's session
   * ends.
   */
  keepScrollPosition?: boolean
}

interface ScreenProps extends PageProps {
  /** False if the content has its own scroll view. That scroll view then needs `usePageBottomPadding`. */
  scroll?: boolean
  /** True for a screen without a header above it. */
  top?: boolean
}

/** A plain page with one column. The page also fills the space behind the phone's navigation bar. */
export const Screen = ({ scroll = true, top = false, testID, keepScrollPosition, children }: ScreenProps) => (
  <SafeAreaView edges={top ? EDGES_WITH_TOP : EDGES_BELOW_HEADER} style={styles.frame}>
    {scroll ? (
      <ScrollingPage testID={testID} keepScrollPosition={keepScrollPosition}>
        {children}
      </ScrollingPage>
    ) : (
      <View testID={testID} style={styles.frame}>
        {children}
      </View>
    )}
  </SafeAreaView>
)

function ScrollingPage({ testID, keepScrollPosition, children }: PageProps) {
  const { subscribe, scrollProps } = useScrollEndSource()
  const scrollViewRef = useRef<ScrollView>(null)
  const columnRef = useRef<View>(null)
  const offset = useRef(0)
  const { bottom } = useSafeAreaInsets()
  const aboveKeyboard = useAboveKeyboardStyle(usePageInFront())
  const bottomPadding = usePageBottomPadding()
  const keptScroll = useKeepScrollPosition()
  const {
    reveal: scrollAboveKeyboard,
    show: scrollIntoView,
    settle: keepInView,
    viewerProps,
  } = useKeyboardAwareScroll(scrollViewRef, () => offset.current, bottom)

  const scrollUpToField = (view: HostInstance | null) => {
    if (!view || !columnRef.current) return
    view.measureLayout(columnRef.current, (_x, y) => {
      const target = offsetToShowField(offset.current, y)
      if (target !== null) scrollViewRef.current?.scrollTo({ y: target, animated: true })
    })
  }

  return (
    <Animated.View style={[styles.frame, aboveKeyboard]}>
      <ScrollView
        ref={scrollViewRef}
        testID={testID}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        contentContainerStyle={keepScrollPosition && { minHeight: keptScroll.minHeight }}
        onScroll={event => {
          offset.current = event.nativeEvent.contentOffset.y
          scrollProps.onScroll(event)
          keptScroll.onScroll(event.nativeEvent)
        }}
        onLayout={event => {
          scrollProps.onLayout(event)
          keepInView()
        }}
        onContentSizeChange={(width, height) => {
          scrollProps.onContentSizeChange(width, height)
          keepInView()
        }}
      >
        <View ref={columnRef} {...viewerProps} style={[styles.column, { paddingBottom: bottomPadding }]}>
          <KeyboardRevealProvider value={scrollAboveKeyboard}>
            <FieldRevealProvider value={scrollUpToField}>
              <ScrollIntoViewContext value={scrollIntoView}>
                <ScrollEndProvider subscribe={subscribe}>{children}</ScrollEndProvider>
              </ScrollIntoViewContext>
            </FieldRevealProvider>
          </KeyboardRevealProvider>
        </View>
      </ScrollView>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: web.canvas },
  column: {
    ...appColumn,
    gap: theme.space[20],
    padding: web.gutter,
  },
})
