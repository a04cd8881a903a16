import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated, { useAnimatedRef, useAnimatedStyle } from 'react-native-reanimated'
import { initialWindowMetrics, useSafeAreaInsets } from 'react-native-safe-area-context'
import { appRadius } from '@/design/appStyles'
import { web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { MiniBarFace } from '@/features/playback/MiniBarFace'
import { WatchScroll } from '@/features/playback/WatchScroll'
import type { MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { foldingPageBox } from '@/rules/watch/foldingPageBox'
import { BAR_FADE_FROM, useFoldIntoMiniPlayer } from './parts/useFoldIntoMiniPlayer'
import { useFoldDrag } from './parts/useFoldDrag'
import { WatchFoldContext, IsWatchFoldingContext } from './useWatchFold'
import { WatchScrollContext } from './useWatchScroll'

interface WatchFrameProps {
  testID?: string
  /** True when the player stays at the top and only the content below it scrolls. */
  pinned?: boolean
  /** When this value changes, the page scrolls back to its top. */
  scrollKey?: unknown
  /**
   * Called when the page shrinks into the mini player. Returns the episode that continues there, or null if
   * none does.
   */
  minimize?: () => MiniPlayerTarget | null
  onTouchStart?: () => void
  children?: ReactNode
}

/**
 * Returns the safe area insets. While a new page opens, they are sometimes 0. The insets from the app's start
 * are then used, so the content doesn't jump.
 */
function usePageInsets() {
  const insets = useSafeAreaInsets()
  return insets.top === 0 ? (initialWindowMetrics?.insets ?? insets) : insets
}

/** The page around a video. Pulling it down folds it into the mini player. */
export function WatchFrame({
  testID,
  pinned = false,
  scrollKey,
  minimize,
  onTouchStart,
  children,
}: WatchFrameProps) {
  const { top, left, right, bottom } = usePageInsets()
  const reducedMotion = useReducedMotion()
  const [conversationOpen, setConversationOpen] = useState(false)
  const { target, dragOffset, folding, progress, foldBoxes, startFold, foldNow } = useFoldIntoMiniPlayer(
    bottom,
    minimize,
  )
  const { pan, scrollGesture, onScroll, scrollY } = useFoldDrag({
    enabled: !conversationOpen,
    dragOffset,
    folding,
    startFold,
  })

  const listRef = useAnimatedRef<Animated.ScrollView>()
  const lastScrollKey = useRef(scrollKey)
  const scrollToTop = useEffectEvent((newKey: unknown) => {
    // The effect also runs when the page mounts, but only a changed key scrolls.
    if (lastScrollKey.current === newKey) return
    lastScrollKey.current = newKey
    listRef.current?.scrollTo({ y: 0, animated: !reducedMotion })
    // A list that has just been mounted is at its top, but reports no scroll.
    scrollY.set(0)
  })
  useEffect(() => scrollToTop(scrollKey), [scrollKey])

  const pageStyle = useAnimatedStyle(() => {
    const boxes = foldBoxes.get()
    if (!boxes || progress.get() === 0) {
      // The page does not shrink yet. It follows the finger, and its corners get rounder on the way.
      return {
        borderRadius: Math.min(appRadius.card, dragOffset.get() / 8),
        transform: [{ translateY: dragOffset.get() }],
      }
    }
    const page = foldingPageBox(boxes, progress.get())
    return {
      width: page.width,
      height: page.height,
      marginLeft: page.left,
      borderRadius: page.radius,
      transform: [{ translateY: page.top }],
    }
  })
  // Keeps the content at its full size while the page shrinks, because a new size would need a new layout in
  // each frame.
  const contentStyle = useAnimatedStyle(() => {
    const boxes = foldBoxes.get()
    if (!boxes) return {}
    const { width, height } = boxes.from
    return { width, height, transform: [{ translateX: -foldingPageBox(boxes, progress.get()).left }] }
  })
  const barOpacityStyle = useAnimatedStyle(() => ({
    opacity: Math.max(0, (progress.get() - BAR_FADE_FROM) / (1 - BAR_FADE_FROM)),
  }))
  // Places a copy of the mini player's bar inside the shrinking page, exactly where the real bar will appear.
  const barPositionStyle = useAnimatedStyle(() => {
    const boxes = foldBoxes.get()
    if (!boxes) return {}
    const page = foldingPageBox(boxes, progress.get())
    const { to } = boxes
    return { left: to.left - page.left, top: to.top - page.top, width: to.width, height: to.height }
  })

  return (
    <GestureHandlerRootView style={styles.root}>
      <GestureDetector gesture={pan}>
        <Animated.View testID="watch-frame-page" onTouchStart={onTouchStart} style={[styles.page, pageStyle]}>
          <Animated.View
            style={[styles.inside, { paddingTop: top, paddingLeft: left, paddingRight: right }, contentStyle]}
          >
            <WatchFoldContext value={foldNow}>
              <IsWatchFoldingContext value={target !== null}>
                {pinned ? (
                  // The children contain the list that scrolls below the video, so this adds none.
                  <WatchScrollContext
                    value={{
                      listRef,
                      scrollGesture,
                      onScroll,
                      bottom,
                      conversationOpen,
                      setConversationOpen,
                    }}
                  >
                    <View testID={testID} style={styles.column}>
                      {children}
                    </View>
                  </WatchScrollContext>
                ) : (
                  <WatchScroll
                    ref={listRef}
                    testID={testID}
                    scrollGesture={scrollGesture}
                    onScroll={onScroll}
                    bottom={bottom}
                  >
                    {children}
                  </WatchScroll>
                )}
              </IsWatchFoldingContext>
            </WatchFoldContext>
          </Animated.View>
          {target && (
            <Animated.View style={[styles.face, barOpacityStyle]}>
              <Animated.View style={[styles.bar, barPositionStyle]}>
                <MiniBarFace target={target} />
              </Animated.View>
            </Animated.View>
          )}
        </Animated.View>
      </GestureDetector>
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({
  root: { flex: 1, backgroundColor: 'transparent' },
  page: { width: '100%', height: '100%', overflow: 'hidden', backgroundColor: web.canvas },
  inside: { width: '100%', height: '100%' },
  column: { flex: 1 },
  face: { ...StyleSheet.absoluteFill, backgroundColor: web.surface2, pointerEvents: 'none' },
  bar: { position: 'absolute' },
})
