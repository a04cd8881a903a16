import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { type AnimatedRef } from 'react-native-reanimated'
import { appColumn } from '@/design/appStyles'
import { useBottomInset } from '@/design/screen/bottomInset'
import { theme, web } from '@/design/theme'
import type { PinnedScroll } from '@/features/watch/useWatchScroll'

interface WatchScrollProps extends Pick<PinnedScroll, 'scrollGesture' | 'onScroll' | 'bottom'> {
  testID?: string
  ref?: AnimatedRef<Animated.ScrollView>
  /** True when the player stays in place above the scrolling content. */
  under?: boolean
  children?: ReactNode
}

/** Space between the last element and the phone's navigation bar. */
const BOTTOM_SPACE = 40

/** The scrolling part of a video's page: all of it, or only the content below the player. */
export function WatchScroll({
  testID,
  ref,
  under: isBelowPlayer = false,
  scrollGesture,
  onScroll,
  bottom,
  children,
}: WatchScrollProps) {
  const coveredHeight = useBottomInset()
  return (
    <GestureDetector gesture={scrollGesture}>
      <Animated.ScrollView
        ref={ref}
        testID={testID}
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={16}
        onScroll={onScroll}
        style={styles.list}
        contentContainerStyle={[
          styles.content,
          isBelowPlayer && styles.belowPlayer,
          { paddingBottom: Math.max(bottom, coveredHeight) + BOTTOM_SPACE },
        ]}
      >
        {children}
      </Animated.ScrollView>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: web.canvas },
  content: { ...appColumn, flexGrow: 1, gap: theme.space[16], backgroundColor: web.canvas },
  belowPlayer: { paddingTop: theme.space[16] },
})
