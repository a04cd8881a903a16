import { StyleSheet, Text, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { theme, web } from '@/design/theme'

interface LinkRowProps {
  links: readonly { text: string; open: () => void }[]
}

/** Underlined links that share a row. Where it is narrow they wrap, each with the dot behind it. */
export const LinkRow = ({ links }: LinkRowProps) => (
  <View style={styles.row}>
    {links.map(({ text, open }, index) => (
      <View key={text} style={styles.entry}>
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
        {index < links.length - 1 && (
          <Text aria-hidden style={styles.dot}>
            ·
          </Text>
        )}
      </View>
    ))}
  </View>
)

const row = { flexDirection: 'row', alignItems: 'center', columnGap: theme.space[8] } as const

const styles = StyleSheet.create({
  row: { ...row, flexWrap: 'wrap' },
  entry: row,
  link: { minHeight: 36, alignSelf: 'center' },
  dot: { ...appText.label, color: web.text3 },
})
