import type { ComponentProps } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { appSize } from '../appStyles'
import { kit } from '../theme'
import { reachOf, type Placed } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

export interface KChipsProps extends Omit<ComponentProps<typeof View>, 'style'>, Placed {
  /** One line that scrolls sideways in place of several. */
  scroll?: boolean
}

export function KChips({ scroll = KIT_DEFAULTS.KChips.scroll, layout, ...rest }: KChipsProps) {
  if (!scroll) return <View {...rest} style={[styles.row, styles.wrap, layout]} />
  return (
    <View style={layout}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroller}
        contentContainerStyle={styles.content}
      >
        <View {...rest} style={styles.row} />
      </ScrollView>
    </View>
  )
}

/** A scroller cuts off what lies outside it, so it is as high as the chips' touch areas. */
const reach = reachOf(appSize.chip)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: kit.chip.gap },
  wrap: { flexWrap: 'wrap' },
  scroller: { marginVertical: -reach },
  content: { paddingVertical: reach },
})
