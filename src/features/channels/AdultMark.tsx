import { PixelRatio, StyleSheet, Text, View } from 'react-native'
import { appRadius, appType } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

const SIZE = 18

interface AdultMarkProps {
  adult?: boolean
  /**
   * Line height of the title beside the mark, in points. If it is set, the mark is centred on the title's
   * first line.
   */
  line?: number
}

/** The "19" beside the title of a post for adults. It scales with the system's font size. */
export function AdultMark({ adult, line: titleLineHeight }: AdultMarkProps) {
  if (!adult) return null
  const scale = PixelRatio.getFontScale()
  const side = SIZE * scale
  return (
    <View
      style={[
        styles.mark,
        { width: side, height: side },
        titleLineHeight !== undefined && {
          alignSelf: 'flex-start',
          marginTop: ((titleLineHeight - SIZE) / 2) * scale,
        },
      ]}
    >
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
