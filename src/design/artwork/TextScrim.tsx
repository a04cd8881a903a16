import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { painted } from '@/rules/design/painted'

const FADE = 80

interface TextScrimProps {
  /** Where the words begin, as a colour. */
  head: string
  /** Where they end. */
  foot?: string
  style?: StyleProp<ViewStyle>
}

/** The ground of words on a picture, inside the view that holds them: it begins above them, however many they are. */
export const TextScrim = ({ head, foot = head, style }: TextScrimProps) => (
  <View style={[styles.ground, painted(`linear-gradient(#00000000, ${head} ${FADE}px, ${foot})`), style]} />
)

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, top: -FADE, pointerEvents: 'none' },
})
