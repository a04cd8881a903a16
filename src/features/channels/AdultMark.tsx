import { PixelRatio, StyleSheet, Text, View } from 'react-native'
import { appRadius, appType } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

const SIZE = 18

/** Marks a post for adults beside its title, and grows with the letters there. */
export function AdultMark({ adult }: { adult?: boolean }) {
  if (!adult) return null
  const side = SIZE * PixelRatio.getFontScale()
  return (
    <View style={[styles.mark, { width: side, height: side }]}>
      <Text style={styles.age}>19</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  mark: {
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: web.brandText,
  },
  age: { ...appType.micro, fontSize: 9, lineHeight: 11, color: web.text1, includeFontPadding: false },
})
