import type { ComponentProps } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { appLine } from '../appStyles'
import { SlidingTabRow, smallTab } from '../rows/SlidingTabRow'
import { TabScrollerContext, useTabScroller } from '../rows/TabScrollerContext'
import { theme } from '../theme'
import { hitSlopFor, type LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

interface KTabsProps extends Omit<ComponentProps<typeof View>, 'style'>, LayoutProps {
  /** Small tabs share one underline that slides from tab to tab. */
  size?: 'm' | 's'
  /** Has no effect: with either value, a tab opens when it is pressed. */
  activation?: 'auto' | 'manual'
  /**
   * Padding before the first tab and after the last, for a row that scrolls from edge to edge of the page.
   */
  inset?: number
}

/**
 * A row of tabs that can be scrolled if the tabs don't fit. The row scrolls to the selected tab by itself.
 */
export function KTabs({ size = KIT_DEFAULTS.KTabs.size, inset, layout, ...rest }: KTabsProps) {
  const isSmall = size === 's'
  const { scroller, scrollToTab } = useTabScroller()
  return (
    <View style={layout}>
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={isSmall && styles.scroller}
        contentContainerStyle={[styles.whole, isSmall && styles.touchArea, { paddingHorizontal: inset }]}
      >
        <TabScrollerContext value={scrollToTab}>
          {isSmall ? (
            <SlidingTabRow {...rest} />
          ) : (
            <View accessibilityRole="tablist" {...rest} style={styles.list} />
          )}
        </TabScrollerContext>
      </ScrollView>
    </View>
  )
}

/**
 * A ScrollView ignores touches outside its bounds, so it is made high enough for the touch areas of small
 * tabs.
 */
const hitSlop = hitSlopFor(smallTab.box.height)

const styles = StyleSheet.create({
  scroller: { marginVertical: -hitSlop },
  touchArea: { paddingVertical: hitSlop },
  whole: { flexGrow: 1 },
  list: {
    flexDirection: 'row',
    flexGrow: 1,
    gap: theme.space[8],
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
})
