import { StyleSheet, Text, View } from 'react-native'
import type { Access } from '@/contract/works'
import { appType } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { ListTag } from './ListTag'

interface TaggedLineProps {
  /** Which item it is, unless its title says so. */
  label: string | null
  access: Access | null
}

/** What an item of a list is, and what watching it takes. */
export function TaggedLine({ label, access }: TaggedLineProps) {
  const tag = <ListTag access={access} />
  if (label === null) return <View style={styles.tagged}>{tag}</View>
  return (
    <View style={styles.window}>
      <View style={styles.line}>
        <Text style={[styles.text, styles.label]}>{label}</Text>
        <View style={styles.tagged}>
          <Text style={[styles.text, styles.dot]}>·</Text>
          {tag}
        </View>
      </View>
    </View>
  )
}

const DOT = theme.space[12]

const styles = StyleSheet.create({
  /** The dot lies left of this window where the tag has a line of its own. */
  window: { overflow: 'hidden' },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginLeft: -DOT },
  text: { ...appType.caption, color: web.text3 },
  label: { marginLeft: DOT },
  tagged: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: DOT, textAlign: 'center' },
})
