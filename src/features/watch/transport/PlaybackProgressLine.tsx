import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'

const { railHeight } = vordaTheme.component.playerGesture.base.enabled.seekBar

interface PlaybackProgressLineProps {
  /** From 0 to 1. */
  playedFraction: SharedValue<number>
  testID?: string
  style?: StyleProp<ViewStyle>
}

export function PlaybackProgressLine({ playedFraction, testID, style }: PlaybackProgressLineProps) {
  const fillStyle = useAnimatedStyle(() => ({ transform: [{ scaleX: playedFraction.get() }] }))
  return (
    <View testID={testID} style={[styles.rail, style]}>
      <Animated.View style={[styles.fill, fillStyle]} />
    </View>
  )
}

const styles = StyleSheet.create({
  rail: {
    height: railHeight,
    backgroundColor: web.glassStrong,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  fill: { flex: 1, backgroundColor: web.brand, transformOrigin: 'left' },
})
