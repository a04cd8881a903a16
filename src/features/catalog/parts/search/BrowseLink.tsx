import { StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSize } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { textButtonLabel } from '@/design/kit/textButtonLook'

interface BrowseLinkProps {
  /** What was typed. */
  text: string
  onPress: () => void
}

/** Leads to the series view. Its underline ends before the arrow, for which some fonts have only a gap. */
export function BrowseLink({ text, onPress }: BrowseLinkProps) {
  const { locale } = useVorda()
  const label = text
    ? message(locale, 'searchScreen.seeAllFor', { query: text })
    : message(locale, 'searchScreen.browseAll')
  const words = label.replace(/\s*→$/, '')
  return (
    <KTextButton accessibilityRole="link" onPress={onPress} layout={styles.link}>
      <Text numberOfLines={2} style={styles.label}>
        <Text style={styles.words}>{words}</Text>
        {/* The arrow never stands alone in a line. */}
        {label.slice(words.length).replace(' ', '\u00a0')}
      </Text>
    </KTextButton>
  )
}

const styles = StyleSheet.create({
  link: { minHeight: appSize.target, maxWidth: '100%' },
  label: { ...textButtonLabel('strong', 'm'), flexShrink: 1 },
  words: { textDecorationLine: 'underline' },
})
