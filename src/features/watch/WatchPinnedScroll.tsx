import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { useFootCover } from '@/design/screen/footCover'
import { theme, web } from '@/design/theme'
import { usePinnedScroll } from './useWatchScroll'
import { PAGE_GAP, SCROLL_FLOOR } from './parts/pageSpace'

interface WatchPinnedScrollProps {
  testID?: string
  children?: ReactNode
}

/** What scrolls under a player or stage that stays in place. */
export function WatchPinnedScroll({ testID, children }: WatchPinnedScrollProps) {
  const page = usePinnedScroll()
  const covered = useFootCover()
  return (
    <GestureDetector gesture={page.scrollGesture}>
      <Animated.ScrollView
        testID={testID}
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={16}
        onScroll={page.onScroll}
        style={styles.list}
        contentContainerStyle={[
          styles.content,
          { paddingBottom: Math.max(page.bottom, covered) + SCROLL_FLOOR },
        ]}
      >
        {children}
      </Animated.ScrollView>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: web.canvas },
  content: { flexGrow: 1, gap: PAGE_GAP, paddingTop: theme.space[16], backgroundColor: web.canvas },
})
