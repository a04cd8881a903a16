import type { ComponentProps } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { appSize } from '../appStyles'
import { TabScrollerContext, useTabScroller } from '../rows/TabScrollerContext'
import { kit } from '../theme'
import { hitSlopFor, type LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

interface KChipsProps extends Omit<ComponentProps<typeof View>, 'style'>, LayoutProps {
  /** True for a single line that scrolls sideways and keeps the selected chip in view. */
  scroll?: boolean
  /** Padding and alignment of the chips when `scroll` is true. */
  lineLayout?: StyleProp<ViewStyle>
}

export function KChips({ scroll = KIT_DEFAULTS.KChips.scroll, layout, lineLayout, ...rest }: KChipsProps) {
  const { scroller, scrollToTab } = useTabScroller()
  if (!scroll) return <View {...rest} style={[styles.row, styles.wrap, layout]} />
  return (
    <View style={layout}>
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroller}
        contentContainerStyle={[styles.content, lineLayout]}
      >
        <TabScrollerContext value={scrollToTab}>
          <View {...rest} style={styles.row} />
        </TabScrollerContext>
      </ScrollView>
    </View>
  )
}

/**
 * A ScrollView ignores touches outside its bounds, so it is made high enough for the touch areas of the
 * chips.
 */
const hitSlop = hitSlopFor(appSize.chip)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: kit.chip.gap },
  wrap: { flexWrap: 'wrap' },
  scroller: { marginVertical: -hitSlop },
  content: { paddingVertical: hitSlop },
})
