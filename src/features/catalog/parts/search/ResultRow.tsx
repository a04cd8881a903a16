import { Keyboard, Pressable, StyleSheet, Text } from 'react-native'
import { metaLine } from '@/copy/format'
import { appLine, appText } from '@/design/appStyles'
import { linkProps } from '@/design/navigation/linkProps'
import { theme, web } from '@/design/theme'

interface ResultRowProps {
  title: string
  detail: string
  path: string
}

/** A work or channel among the search results. A press opens it. */
export const ResultRow = ({ title, detail, path }: ResultRowProps) => (
  <Pressable
    {...linkProps(path, Keyboard.dismiss)}
    accessibilityLabel={metaLine([title, detail])}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
  >
    <Text numberOfLines={2} style={styles.title}>
      {title}
    </Text>
    <Text numberOfLines={1} style={styles.detail}>
      {detail}
    </Text>
  </Pressable>
)

const styles = StyleSheet.create({
  row: {
    justifyContent: 'center',
    minHeight: 60,
    gap: theme.space[2],
    paddingVertical: theme.space[10],
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
  pressed: { opacity: 0.6 },
  title: { ...appText.body, color: web.text1 },
  detail: { ...appText.caption, color: web.text3 },
})
