import { Pressable, StyleSheet, Text } from 'react-native'
import { appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { goTo } from '@/design/navigation/goTo'
import { theme, web } from '@/design/theme'
import { workArtwork } from '@/rules/catalog/workArtwork'
import type { ShownWork } from './Poster'

interface ListRowProps {
  work: ShownWork
  testID?: string
  disabled?: boolean
}

/** A row for a work in a list, with its wide picture. */
export function ListRow({ work, testID, disabled = false }: ListRowProps) {
  const wideArtwork = workArtwork(work, true)
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={work.title}
      {...ariaState({ disabled })}
      disabled={disabled}
      onPress={() => goTo(`/work/${work.slug}`)}
      style={styles.row}
    >
      <Artwork uri={wideArtwork} size={PICTURE} style={styles.picture} />
      <Text style={styles.title}>{work.title}</Text>
      <Icon name="play" size={20} color={web.text1} />
    </Pressable>
  )
}

const PICTURE = { width: 109, height: 69 }

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12], marginBottom: theme.space[14] },
  picture: { ...PICTURE, borderRadius: theme.radius.sm },
  title: { ...appText.titleSm, flex: 1, color: web.text1 },
})
