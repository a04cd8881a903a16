import { StyleSheet, Text, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { theme, web } from '@/design/theme'

interface LinkRowProps {
  links: readonly { text: string; open: () => void }[]
}

/**
 * Underlined links in a row, with dots between them. They wrap when there is no room. `styles.frame` hides
 * the first dot of each line.
 */
export const LinkRow = ({ links }: LinkRowProps) => (
  <View style={styles.frame}>
    <View style={styles.row}>
      {links.map(({ text, open }) => (
        <View key={text} style={styles.entry}>
          <Text aria-hidden style={styles.dot}>
            ·
          </Text>
          <KTextButton
            size="s"
            tone="strong"
            underline
            accessibilityRole="link"
            onPress={open}
            layout={styles.link}
          >
            {text}
          </KTextButton>
        </View>
      ))}
    </View>
  </View>
)

const DOT = theme.space[20]

const styles = StyleSheet.create({
  /**
   * Hides the first dot of each line. `row` is shifted to the left, so that this dot is outside the frame.
   */
  frame: { overflow: 'hidden' },
  row: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -DOT },
  entry: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  link: { minHeight: 44, flexShrink: 1 },
  dot: { ...appText.label, width: DOT, textAlign: 'center', color: web.text3 },
})
