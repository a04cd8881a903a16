import { StyleSheet, Text, type TextProps } from 'react-native'
import { appText } from '../appStyles'
import { web } from '../theme'
import { LiveText } from './LiveText'

interface CopyProps extends Pick<TextProps, 'children' | 'accessibilityRole'> {
  muted?: boolean
  /** True for text such as an error message, which screen readers announce when it appears. */
  spoken?: boolean
  /** True for centred text, such as a message alone on a page. */
  centered?: boolean
}

/** A paragraph of text. */
export function Copy({ muted = false, spoken = false, centered = false, ...rest }: CopyProps) {
  const TextComponent = spoken ? LiveText : Text
  return <TextComponent {...rest} style={[styles.text, muted && styles.muted, centered && styles.centered]} />
}

const styles = StyleSheet.create({
  text: { ...appText.body, color: web.text1 },
  muted: { color: web.text2 },
  centered: { textAlign: 'center' },
})
