import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { fadeGradient, gradientBackground, type OpacityStops } from '@/rules/design/gradientBackground'

interface GradientScrimProps {
  color?: string
  stops: OpacityStops
  style?: StyleProp<ViewStyle>
}

/** Lays a vertical fade of one colour over a picture, so that text on it is readable. */
export const GradientScrim = ({ color = '#000000', stops, style }: GradientScrimProps) => (
  <View style={[styles.shade, gradientBackground(fadeGradient(color, stops)), style]} />
)

const styles = StyleSheet.create({ shade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
