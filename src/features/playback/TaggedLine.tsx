import { StyleSheet, View } from 'react-native'
import type { Access } from '@/contract/works'
import { appType } from '@/design/appStyles'
import { DotPair } from '@/design/pieces/DotPair'
import { web } from '@/design/theme'
import { ListTag } from './ListTag'

interface TaggedLineProps {
  /** Which item it is, unless its title says so. */
  label: string | null
  access: Access | null
}

/** What an item of a list is, and what watching it takes. */
export function TaggedLine({ label, access }: TaggedLineProps) {
  const tag = <ListTag access={access} />
  if (label === null) return <View style={styles.tag}>{tag}</View>
  return (
    <DotPair first={label} look={styles.label}>
      {tag}
    </DotPair>
  )
}

const styles = StyleSheet.create({
  tag: { flexDirection: 'row', alignItems: 'center' },
  label: { ...appType.caption, color: web.text3 },
})
