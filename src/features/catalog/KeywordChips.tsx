import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { KBadge } from '@/design/kit/KBadge'
import { theme } from '@/design/theme'
import { keywordLabel } from '@/rules/keywords/keywords'

export interface KeywordChipsProps {
  tags: readonly string[]
  /** Maximum number of tags to show. */
  count?: number
}

export function KeywordChips({ tags, count = 3 }: KeywordChipsProps) {
  const { locale } = useVorda()
  return (
    <View style={styles.row}>
      {tags.slice(0, count).map(tag => (
        <KBadge key={tag}>{`#${keywordLabel(tag, locale)}`}</KBadge>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[6] } })
