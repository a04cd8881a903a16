import { useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { RefreshControl, StyleSheet } from 'react-native'
import Animated, {
  type AnimatedRef,
  useAnimatedRef,
  useAnimatedStyle,
  useScrollOffset,
} from 'react-native-reanimated'
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context'
import { appColumn } from '@/design/appStyles'
import { afterFrame } from '@/design/navigation/afterFrame'
import { useTabsBottomInset } from '@/design/screen/bottomInset'
import { createScrollOffset, PageScrollContext } from '@/design/screen/pageScroll'
import { ScrollEndProvider } from '@/design/screen/ScrollEndProvider'
import { useScrollEndSource } from '@/design/screen/useScrollEndSource'
import { web } from '@/design/theme'
import { ConsumerHeader } from './ConsumerHeader'
import { TAB_BAR_HEIGHT } from './tabBarHeight'
import { ContentUnderTabBar } from './ContentUnderTabBar'
import { useHeaderBackgroundFade } from './useHeaderBackgroundFade'

const EDGES = ['top', 'left', 'right'] as const
const SPACE_ABOVE_TABS = 40

interface ConsumerPageProps {
  children?: ReactNode
  testID?: string
  refreshing?: boolean
  onRefresh?: () => void
  onScrollOffset?: (offset: number) => void
  /** Called with true when the viewer starts to drag the page, and with false when the drag ends. */
  onDrag?: (dragging: boolean) => void
  /** Drawn behind the header. It scrolls away with the page. */
  backdrop?: ReactNode
  /** True to fill the header's background when there is a backdrop. */
  solidHeader?: boolean
  stickyHeaderIndices?: number[]
  back?: boolean
  /**
   * Name of a temporary view, such as search results, that replaces the page's own content. The view opens at
   * its top. When it closes, the page returns to its earlier scroll position.
   */
  view?: string
}

/**
 * Scrolls to the top when `view`, such as search results, replaces the page's own content. When it closes,
 * scrolls back to the earlier position.
 */
function useScrollPositionOfView(
  view: string | undefined,
  scrollRef: AnimatedRef<Animated.ScrollView>,
  scrollOffset: ReturnType<typeof createScrollOffset>,
) {
  const shownView = useRef(view)
  const savedOffset = useRef(0)
  // Saves the position before the new view is painted. A shorter view makes the page scroll up by itself, and
  // the position would be lost.
  useLayoutEffect(() => {
    if (shownView.current === view) return
    if (shownView.current === undefined) savedOffset.current = scrollOffset.offset()
    shownView.current = view
    const y = view === undefined ? savedOffset.current : 0
    const scrollToPosition = () => scrollRef.current?.scrollTo({ y, animated: false })
    scrollToPosition()
    // Android scrolls before the page has its new length, so this scrolls once more.
    void afterFrame().then(scrollToPosition)
  }, [view, scrollRef, scrollOffset])
}

/** The page of a tab: its header and one column that scrolls under the tab bar. */
export function ConsumerPage({
  children,
  testID,
  refreshing = false,
  onRefresh,
  onScrollOffset,
  onDrag,
  backdrop,
  solidHeader = false,
  stickyHeaderIndices,
  back = false,
  view,
}: ConsumerPageProps) {
  const { top, bottom } = useSafeAreaInsets()
  const bottomInset = Math.max(bottom + TAB_BAR_HEIGHT, useTabsBottomInset())
  const { subscribe, scrollProps } = useScrollEndSource()
  const [headerHeight, setHeaderHeight] = useState(0)
  const scrollRef = useAnimatedRef<Animated.ScrollView>()
  const offset = useScrollOffset(backdrop ? scrollRef : null)
  const headerFillStyle = useHeaderBackgroundFade(solidHeader)
  const [scrollOffset] = useState(createScrollOffset)
  const scroll = {
    offset: scrollOffset.offset,
    scrollTo: (y: number, animated = false) => scrollRef.current?.scrollTo({ y, animated }),
  }

  useScrollPositionOfView(view, scrollRef, scrollOffset)
  const backdropStyle = useAnimatedStyle(() => ({ transform: [{ translateY: -Math.max(0, offset.get()) }] }))

  return (
    <ContentUnderTabBar style={styles.ground}>
      <SafeAreaView edges={EDGES} testID={testID} style={styles.page}>
        {backdrop && <Animated.View style={[styles.backdrop, backdropStyle]}>{backdrop}</Animated.View>}
        {backdrop && <Animated.View style={[styles.fill, { height: top + headerHeight }, headerFillStyle]} />}
        <ConsumerHeader
          back={back}
          transparent={!!backdrop}
          onLayout={backdrop ? event => setHeaderHeight(event.nativeEvent.layout.height) : undefined}
        />
        <ScrollEndProvider subscribe={subscribe}>
          <PageScrollContext value={scroll}>
            <Animated.ScrollView
              ref={scrollRef}
              keyboardShouldPersistTaps="handled"
              stickyHeaderIndices={stickyHeaderIndices}
              // The home page, which has a backdrop, fills wide windows with its shelves.
              contentContainerStyle={[
                !backdrop && appColumn,
                { paddingBottom: bottomInset + SPACE_ABOVE_TABS },
              ]}
              refreshControl={
                onRefresh && (
                  <RefreshControl
                    refreshing={refreshing}
                    onRefresh={onRefresh}
                    tintColor={web.text1}
                    colors={[web.text1]}
                    progressBackgroundColor={web.surface2}
                  />
                )
              }
              onScrollBeginDrag={onDrag && (() => onDrag(true))}
              onScrollEndDrag={onDrag && (() => onDrag(false))}
              {...scrollProps}
              scrollEventThrottle={backdrop ? 16 : scrollProps.scrollEventThrottle}
              onScroll={event => {
                const { y } = event.nativeEvent.contentOffset
                scrollOffset.move(y)
                onScrollOffset?.(y)
                scrollProps.onScroll(event)
              }}
            >
              {children}
            </Animated.ScrollView>
          </PageScrollContext>
        </ScrollEndProvider>
      </SafeAreaView>
    </ContentUnderTabBar>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.canvas },
  ground: { flex: 1 },
  backdrop: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  fill: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: web.canvas,
    pointerEvents: 'none',
  },
})
