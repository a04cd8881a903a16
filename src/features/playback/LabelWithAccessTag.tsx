import { StyleSheet, View } from 'react-native'
import type { Access } from '@/contract/works'
import { appType } from '@/design/appStyles'
import { DotSeparatedRow } from '@/design/pieces/DotSeparatedRow'
import { web } from '@/design/theme'
import { ListTag } from './ListTag'

interface LabelWithAccessTagProps {
  /** What the item is, such as "Episode 3" or "Trailer". Null when the title already says so. */
  label: string | null
  access: Access | null
}

/** One line of a list item: its label and how it can be watched, such as "Trailer · Free". */
export function LabelWithAccessTag({ label, access }: LabelWithAccessTagProps) {
  const tag = <ListTag access={access} />
  if (label === null) return <View style={styles.tag}>{tag}</View>
  return (
    <DotSeparatedRow look={styles.label}>
      {label}
      {tag}
    </DotSeparatedRow>
  )
}

const styles = StyleSheet.create({
  tag: { flexDirection: 'row', alignItems: 'center' },
  label: { ...appType.caption, color: web.text3 },
})
