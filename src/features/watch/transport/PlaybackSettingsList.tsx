import { useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'
import { gradientBackground } from '@/rules/design/gradientBackground'

const ARROW_SIZE = 16

/** The scrolling rows of a settings sheet. An arrow at the bottom shows that there are more rows. */
export function PlaybackSettingsList({ children }: { children: ReactNode }) {
  const bottomPadding = useSafeAreaInsets().bottom + theme.space[20]
  const [viewHeight, setViewHeight] = useState(0)
  const [contentHeight, setContentHeight] = useState(0)
  const [scrollOffset, setScrollOffset] = useState(0)
  // True when more rows follow below the visible ones. The padding after the last row does not count.
  const hasMore = contentHeight - bottomPadding - scrollOffset > viewHeight
  return (
    <View style={styles.list}>
      <ScrollView
        testID="settings-list"
        onLayout={({ nativeEvent }) => setViewHeight(nativeEvent.layout.height)}
        onContentSizeChange={(_, height) => setContentHeight(height)}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setScrollOffset(nativeEvent.contentOffset.y)}
        contentContainerStyle={[styles.rows, { paddingBottom: bottomPadding }]}
      >
        {children}
      </ScrollView>
      {hasMore && (
        <View testID="more-settings" style={[styles.more, { height: bottomPadding + theme.space[16] }]}>
          <Icon name="chevronDown" size={ARROW_SIZE} color={web.text2} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { flexShrink: 1 },
  rows: { gap: theme.space[8], paddingHorizontal: theme.space[20] },
  more: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    ...gradientBackground(`linear-gradient(${web.surface1}00, ${web.surface1} 70%)`),
  },
})
