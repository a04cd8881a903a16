import { useEffect, useEffectEvent } from 'react'
import { StyleSheet } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { Icon } from '@/design/icons/Icon'
import { web } from '@/design/theme'

export interface TapPoint {
  x: number
  y: number
}

const SIZE = 96

/** The heart that appears at a double tap. */
export function HeartBurst({ at, onDone }: { at: TapPoint | null; onDone: () => void }) {
  const progress = useSharedValue(0)
  const callOnDone = useEffectEvent(onDone)
  useEffect(() => {
    /** React forbids passing an effect event to another function, so `scheduleOnRN` gets this one. */
    const finish = () => callOnDone()
    progress.set(
      withTiming(1, { duration: 700, easing: Easing.out(Easing.quad) }, finished => {
        'worklet'
        if (finished) scheduleOnRN(finish)
      }),
    )
    return () => cancelAnimation(progress)
  }, [progress])
  const heartStyle = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.12, 0.6, 1], [0, 1, 1, 0]),
    transform: [{ scale: interpolate(progress.get(), [0, 0.25, 0.4, 1], [0.4, 1.15, 1, 1.35]) }],
  }))
  const position = at ? { left: at.x - SIZE / 2, top: at.y - SIZE / 2 } : styles.centre
  return (
    <Animated.View testID="clip-heart" style={[styles.heart, position, heartStyle]}>
      <Icon name="heart" size={SIZE} color={web.brandText} filled />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  heart: { position: 'absolute', width: SIZE, height: SIZE, pointerEvents: 'none' },
  centre: { left: '50%', top: '50%', marginLeft: -SIZE / 2, marginTop: -SIZE / 2 },
})
