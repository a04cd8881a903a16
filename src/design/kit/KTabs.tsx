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
  /** Has no effect: tabs always change when pressed. */
  activation?: 'auto' | 'manual'
  /** Room before the first tab and after the last, for a row that scrolls from edge to edge of the page. */
  inset?: number
}

/** A row of tabs. If they do not fit, the row scrolls sideways, and automatically to the selected tab. */
export function KTabs({ size = KIT_DEFAULTS.KTabs.size, inset, layout, ...rest }: KTabsProps) {
  const small = size === 's'
  const { scroller, scrollToTab } = useTabScroller()
  return (
    <View style={layout}>
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={small && styles.scroller}
        contentContainerStyle={[styles.whole, small && styles.reach, { paddingHorizontal: inset }]}
      >
        <TabScrollerContext value={scrollToTab}>
          {small ? (
            <SlidingTabRow {...rest} />
          ) : (
            <View accessibilityRole="tablist" {...rest} style={styles.list} />
          )}
        </TabScrollerContext>
      </ScrollView>
    </View>
  )
}

/** A ScrollView clips touches outside it, so it is as high as the touch areas of small tabs. */
const reach = hitSlopFor(smallTab.box.height)

const styles = StyleSheet.create({
  scroller: { marginVertical: -reach },
  reach: { paddingVertical: reach },
  whole: { flexGrow: 1 },
  list: {
    flexDirection: 'row',
    flexGrow: 1,
    gap: theme.space[8],
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
})
