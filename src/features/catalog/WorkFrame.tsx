import { use, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import Animated, { useAnimatedRef, useScrollOffset } from 'react-native-reanimated'
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context'
import { appColumn, appSize, appText } from '@/design/appStyles'
import { useTabsBottomInset } from '@/design/screen/bottomInset'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { createScrollOffset, PageScrollContext } from '@/design/screen/pageScroll'
import { ScrollEndProvider } from '@/design/screen/ScrollEndProvider'
import { useAboveKeyboardStyle } from '@/design/screen/useAboveKeyboardStyle'
import { useKeyboardAwareScroll } from '@/design/screen/useKeyboardAwareScroll'
import { KeyboardRevealProvider } from '@/design/screen/useKeyboardReveal'
import { useScrollEndSource } from '@/design/screen/useScrollEndSource'
import { ScrollIntoViewContext } from '@/design/sheet/ScrollIntoView'
import { theme, web } from '@/design/theme'
import { ConsumerHeader } from '@/frame/ConsumerHeader'
import { DetailConsumerNavigation } from '@/frame/DetailConsumerNavigation'
import { TAB_BAR_HEIGHT } from '@/frame/tabBarHeight'
import { ContentUnderTabBar } from '@/frame/ContentUnderTabBar'
import { ZoomStageTop } from '@/frame/zoom/ZoomStageTop'
import { WORK_TAB_BAR_HEIGHT } from './parts/work/WorkTabBar'
import { WorkScrollContext } from './parts/work/workScroll'

const EDGES = ['top', 'left', 'right'] as const

/** Space below the content, in points, for the floating tab bar. */
const BOTTOM_PADDING = 112

interface WorkFrameProps {
  /** Shown as a heading above a draft. */
  title: string
  /** Public path of the page. `WorkFrame` only checks whether it is there, because drafts have none. */
  share?: string
  testID?: string
  children?: ReactNode
}

/** The frame of a work's page: header with back button, one scrolling column, and the app's tab bar. */
export function WorkFrame({ title, share, testID, children }: WorkFrameProps) {
  const isDraft = !share
  const { top, left, right, bottom } = useSafeAreaInsets()
  const { height } = useWindowDimensions()
  const tabsBottomInset = useTabsBottomInset()
  const paddingBottom = Math.max(bottom + BOTTOM_PADDING, tabsBottomInset + theme.space[40])
  const stage = use(ZoomStageTop)
  const { subscribe, scrollProps } = useScrollEndSource()
  const scrollViewRef = useAnimatedRef<Animated.ScrollView>()
  const contentRef = useRef<View>(null)
  const y = useScrollOffset(scrollViewRef)
  const [scrollOffset] = useState(createScrollOffset)
  const aboveKeyboard = useAboveKeyboardStyle(usePageInFront())
  const keyboardScroll = useKeyboardAwareScroll(
    scrollViewRef,
    scrollOffset.offset,
    bottom + TAB_BAR_HEIGHT,
    WORK_TAB_BAR_HEIGHT,
  )
  const scroll = {
    y,
    offset: scrollOffset.offset,
    subscribe: scrollOffset.subscribe,
    scrollTo: (to: number, animated = false) => scrollViewRef.current?.scrollTo({ y: to, animated }),
    visibleHeight: height - top - appSize.header - paddingBottom,
    measureTop: (view: View, onMeasured: (top: number) => void) => {
      if (contentRef.current) view.measureLayout(contentRef.current, (_x, viewTop) => onMeasured(viewTop))
    },
  }

  const column = (
    <>
      <ConsumerHeader back />
      {isDraft && (
        <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      )}
      <ScrollEndProvider subscribe={subscribe}>
        <Animated.View style={[styles.ground, aboveKeyboard]}>
          <Animated.ScrollView
            ref={scrollViewRef}
            testID="work-scroll"
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={{ paddingBottom }}
            scrollEventThrottle={16}
            onScroll={event => {
              const offset = event.nativeEvent.contentOffset.y
              scrollOffset.move(offset)
              stage?.scrolled(offset)
              scrollProps.onScroll(event)
            }}
            onLayout={event => {
              scrollProps.onLayout(event)
              keyboardScroll.settle()
            }}
            onContentSizeChange={(width, contentHeight) => {
              scrollProps.onContentSizeChange(width, contentHeight)
              keyboardScroll.settle()
            }}
          >
            <View ref={contentRef} collapsable={false} {...keyboardScroll.viewerProps}>
              <KeyboardRevealProvider value={keyboardScroll.reveal}>
                <ScrollIntoViewContext value={keyboardScroll.show}>
                  {/* General components use `PageScrollContext`, those of this page `WorkScrollContext`. */}
                  <PageScrollContext value={scroll}>
                    <WorkScrollContext value={scroll}>{children}</WorkScrollContext>
                  </PageScrollContext>
                </ScrollIntoViewContext>
              </KeyboardRevealProvider>
            </View>
          </Animated.ScrollView>
        </Animated.View>
      </ScrollEndProvider>
    </>
  )
  return (
    <>
      <ContentUnderTabBar style={styles.ground}>
        {stage ? (
          // `SafeAreaView` would measure itself during the opening animation and shift the page.
          <View
            testID={testID}
            style={[styles.page, { paddingTop: top, paddingLeft: left, paddingRight: right }]}
          >
            {column}
          </View>
        ) : (
          <SafeAreaView edges={EDGES} testID={testID} style={styles.page}>
            {column}
          </SafeAreaView>
        )}
      </ContentUnderTabBar>
      <DetailConsumerNavigation />
    </>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
  page: { flex: 1, backgroundColor: web.canvas },
  title: {
    ...appColumn,
    ...appText.headline,
    // Otherwise a browser would shrink the title above a long page.
    flexShrink: 0,
    color: web.text1,
    paddingHorizontal: web.gutter,
    paddingVertical: theme.space[8],
  },
})
