import type { ReactNode } from 'react'
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native'
import { theme } from '../theme'

interface BulletItemProps {
  style: StyleProp<TextStyle>
  children: ReactNode
}

/** An item of a bulleted list, with its wrapped lines indented. */
export const BulletItem = ({ style, children }: BulletItemProps) => (
  <View style={styles.point}>
    <Text aria-hidden importantForAccessibility="no" style={style}>
      •
    </Text>
    <Text style={[style, styles.words]}>{children}</Text>
  </View>
)

const styles = StyleSheet.create({
  point: { flexDirection: 'row', gap: theme.space[8] },
  words: { flex: 1 },
})
