import { Fragment } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { theme, web } from '@/design/theme'

interface LinkRowProps {
  links: readonly { text: string; open: () => void }[]
}

/** Underlined links that share a row, and wrap where it is narrow. */
export const LinkRow = ({ links }: LinkRowProps) => (
  <View style={styles.row}>
    {links.map(({ text, open }, index) => (
      <Fragment key={text}>
        {index > 0 && (
          <Text aria-hidden style={styles.dot}>
            ·
          </Text>
        )}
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
      </Fragment>
    ))}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: theme.space[8] },
  link: { minHeight: 36, alignSelf: 'center' },
  dot: { ...appText.label, color: web.text3 },
})
