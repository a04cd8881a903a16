import { StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, withTiming, type SharedValue } from 'react-native-reanimated'
import { useReducedMotion } from '@/design/useReducedMotion'
import { VideoView, type VideoPlayer } from '@/platform/video'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'

const ENTER = Easing.bezier(...SHEET_MOTION.enter)

interface PlayerVideoProps {
  player: VideoPlayer
  /** The size of the picture in points; null to fill the stage. */
  size: { width: number; height: number } | null
  fit: 'contain' | 'cover'
  /**
   * The picture's opacity. The parent keeps it, so the picture does not fade in again when it moves to
   * another window.
   */
  opacity: SharedValue<number>
  onFirstFrame?: () => void
}

export function PlayerVideo({ player, size, fit, opacity, onFirstFrame }: PlayerVideoProps) {
  const reducedMotion = useReducedMotion()
  const fadeStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))

  function handleFirstFrame() {
    onFirstFrame?.()
    opacity.set(reducedMotion ? 1 : withTiming(1, { duration: SHEET_MOTION.ms, easing: ENTER }))
  }

  return (
    <View style={styles.stage}>
      <Animated.View style={[size ?? styles.whole, fadeStyle]}>
        <VideoView player={player} fit={fit} style={styles.whole} onFirstFrame={handleFirstFrame} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  stage: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  whole: { width: '100%', height: '100%' },
})
