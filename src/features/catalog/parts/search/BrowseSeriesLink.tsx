import { StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSize } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { textButtonLabel } from '@/design/kit/textButtonLook'

interface BrowseSeriesLinkProps {
  /** The typed search text. */
  text: string
  onPress: () => void
}

/**
 * A link to the series view. Only the words are underlined, because some fonts would leave a gap in the
 * underline below the arrow.
 */
export function BrowseSeriesLink({ text, onPress }: BrowseSeriesLinkProps) {
  const { locale } = useVorda()
  const label = text
    ? message(locale, 'searchScreen.seeAllFor', { query: text })
    : message(locale, 'searchScreen.browseAll')
  const words = label.replace(/\s*→$/, '')
  return (
    <KTextButton accessibilityRole="link" onPress={onPress} layout={styles.link}>
      <Text numberOfLines={2} style={styles.label}>
        <Text style={styles.words}>{words}</Text>
        {/* A non-breaking space keeps the arrow in the line of the last word. */}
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
