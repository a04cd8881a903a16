import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { gradientBackground } from '@/rules/design/gradientBackground'

const FADE = 80

interface TextScrimProps {
  /** Colour behind the top of the text. */
  head: string
  /** Colour behind the bottom of the text, by default the same as `head`. */
  foot?: string
  style?: StyleProp<ViewStyle>
}

/** Darkens a picture behind text, with a soft upper edge. Put it inside the text's container. */
export const TextScrim = ({ head, foot = head, style }: TextScrimProps) => (
  <View
    style={[
      styles.ground,
      gradientBackground(`linear-gradient(#00000000, ${head} ${FADE}px, ${foot})`),
      style,
    ]}
  />
)

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, top: -FADE, pointerEvents: 'none' },
})
