import { StyleSheet, Text, type TextProps } from 'react-native'
import { appText } from '../appStyles'
import { web } from '../theme'

interface CopyProps extends Pick<TextProps, 'children' | 'accessibilityRole' | 'accessibilityLiveRegion'> {
  muted?: boolean
}

/** Running text. */
export const Copy = ({ muted = false, ...rest }: CopyProps) => (
  <Text {...rest} style={[styles.text, muted && styles.muted]} />
)

const styles = StyleSheet.create({
  text: { ...appText.body, color: web.text1 },
  muted: { color: web.text2 },
})
