import { StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, withTiming, type SharedValue } from 'react-native-reanimated'
import { useReducedMotion } from '@/design/useReducedMotion'
import { VideoView, type VideoPlayer } from '@/platform/video'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'

const ENTER = Easing.bezier(...SHEET_MOTION.enter)

interface PlayerVideoProps {
  player: VideoPlayer
  /** The size of the picture in points; null to fill the stage. */
  box: { width: number; height: number } | null
  fit: 'contain' | 'cover'
  /**
   * The picture's opacity. The parent keeps it, so the picture does not fade in again when it moves to
   * another window.
   */
  shown: SharedValue<number>
  onFirstFrame?: () => void
}

export function PlayerVideo({ player, box, fit, shown, onFirstFrame }: PlayerVideoProps) {
  const still = useReducedMotion()
  const fade = useAnimatedStyle(() => ({ opacity: shown.get() }))

  function show() {
    onFirstFrame?.()
    shown.set(still ? 1 : withTiming(1, { duration: SHEET_MOTION.ms, easing: ENTER }))
  }

  return (
    <View style={styles.stage}>
      <Animated.View style={[box ?? styles.whole, fade]}>
        <VideoView player={player} fit={fit} style={styles.whole} onFirstFrame={show} />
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
