import { StyleSheet, Text, View } from 'react-native'
import { appRadius, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

/** Marks a line of text as being about adults only. */
export const AgeRing = () => (
  <View style={styles.ring}>
    <Text style={styles.age}>19</Text>
  </View>
)

const styles = StyleSheet.create({
  ring: {
    width: 18,
    height: 18,
    marginTop: theme.space[2],
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: web.brand,
    alignItems: 'center',
    justifyContent: 'center',
  },
  age: { ...appText.captionBold, fontSize: 10, lineHeight: 12, color: web.text1, includeFontPadding: false },
})
