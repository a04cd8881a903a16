import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { appRadius, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

/** The number 19 in a ring, which marks text about adults-only content. Scales with the text size. */
export function AdultsOnlyBadge() {
  const size = 18 * useWindowDimensions().fontScale
  return (
    <View style={[styles.ring, { width: size, height: size }]}>
      <Text style={styles.age}>19</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  ring: {
    marginTop: theme.space[2],
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: web.brand,
    alignItems: 'center',
    justifyContent: 'center',
  },
  age: { ...appText.captionBold, fontSize: 10, lineHeight: 12, color: web.text1, includeFontPadding: false },
})
