import { StyleSheet, Text, View } from 'react-native'
import type { Access } from '@/contract/works'
import { appText, appType } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { DotSeparatedRow } from '@/design/pieces/DotSeparatedRow'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { LabelWithAccessTag } from '../LabelWithAccessTag'

interface ListCopyProps {
  title: string
  label: string | null
  /** How many posts belong to the item. */
  posts: number
  /**
   * For a video that is listed after an episode: its kind, such as "Side story", and its place, such as
   * "After Episode 2".
   */
  place: { kind: string; after: string } | null
  access: Access | null
}

/** The texts of a row in the episode list. The row repeats them in its accessibility label. */
export function ListCopy({ title, label, posts, place, access }: ListCopyProps) {
  const titleLines = useTitleLines(2)
  return (
    <View style={styles.words}>
      <View style={styles.line}>
        <Text numberOfLines={titleLines} style={styles.title}>
          {title}
        </Text>
        {posts > 0 && (
          <View style={styles.posts}>
            <Icon name="document" size={12} color={web.text2} />
            <Text style={styles.count}>{posts}</Text>
          </View>
        )}
      </View>
      <LabelWithAccessTag label={label} access={access} />
      {place && (
        <DotSeparatedRow look={styles.place}>
          {place.kind}
          <Text style={[styles.place, styles.after]}>{place.after}</Text>
        </DotSeparatedRow>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1, gap: theme.space[2] },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: theme.space[4] },
  title: { ...appText.labelMedium, flexShrink: 1, fontWeight: '700', color: web.text1 },
  place: { ...appType.caption, color: web.text3 },
  after: { flexShrink: 1 },
  posts: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[2],
    paddingHorizontal: theme.space[6],
    borderRadius: theme.space[4],
    backgroundColor: web.surface3,
  },
  count: { ...appType.caption, color: web.text2 },
})
