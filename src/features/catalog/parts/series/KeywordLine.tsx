import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { appSize, appSpace, appText } from '@/design/appStyles'
import { reachOf } from '@/design/kit/control'
import { kit, theme, web } from '@/design/theme'

interface KeywordLineProps {
  label: string
  /** The chips. */
  children?: ReactNode
}

export const KeywordLine = ({ label, children }: KeywordLineProps) => (
  <View style={styles.line}>
    <Text numberOfLines={2} style={styles.label}>
      {label}
    </Text>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      accessibilityLabel={label}
      style={styles.scroller}
      contentContainerStyle={styles.chips}
    >
      {children}
    </ScrollView>
  </View>
)

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', paddingLeft: appSpace.gutter },
  label: { ...appText.caption, width: 78, marginRight: theme.space[4], color: web.text3 },
  scroller: { flex: 1 },
  /** A scroller cuts touches off at its edges, so it is as high as the chips reach. */
  chips: { gap: kit.chip.gap, paddingRight: appSpace.gutter, paddingVertical: reachOf(appSize.chip) },
})
