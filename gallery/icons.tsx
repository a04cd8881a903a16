/*
 * Draws a grid with all icon names it can collect, each in two fixed sizes, the default size and
 * filled, above its name. The list is built once when the module loads, from the keys of the two
 * outline tables plus a short list written by hand, so an icon added to either table appears
 * without a change here.
 */
import { StyleSheet, Text, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { Icon, type IconName } from '@/design/icons/Icon'
import { ICON_OUTLINES, SOLID_ICONS } from '@/design/icons/paths'
import { web } from '@/design/theme'
import { GallerySection } from './_layout'

/**
 * Names added by hand to those of the tables. A name that is also a key of a table would appear
 * twice and clash as a React key.
 */
const OTHERS = ['replay10', 'forward10', 'shorts', 'palette', 'moreHorizontal', 'more', 'clips'] as const
/**
 * `Object.keys` returns plain strings, hence the cast. It also means that the compiler does not
 * check these names one by one.
 */
const NAMES = [...Object.keys(ICON_OUTLINES), ...Object.keys(SOLID_ICONS), ...OTHERS] as IconName[]

/** Shows every icon in its usual sizes, and filled. */
export default function Icons() {
  // The number in the heading comes from the list itself and so always matches the grid.
  return (
    <GallerySection name={`${NAMES.length} icons`}>
      <View style={styles.grid}>
        {NAMES.map(name => (
          <View key={name} style={styles.cell}>
            <View style={styles.sizes}>
              <Icon name={name} size={16} />
              <Icon name={name} size={20} />
              <Icon name={name} />
              <Icon name={name} filled />
            </View>
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
    </GallerySection>
  )
}

/**
 * A cell is 112 wide. The icons of 16 and 20 and the three gaps of 8 use 60 of that, which leaves
 * 52 for the two icons of default size.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  cell: { width: 112, gap: 4 },
  sizes: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...appText.caption, color: web.text3 },
})
