import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import { Icon } from '@/design/icons/Icon'
import { fontWeightOf, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { vordaTheme } from '@/design/vordaTheme'
import { overVideo } from '../overVideo'

const { controls, seek } = vordaTheme.component.playerGesture.base.enabled
const FADE_IN = { duration: seek.fadeInMs, easing: Easing.linear }
const FADE_OUT = { duration: seek.fadeOutMs, easing: Easing.bezier(0.2, 0, 0.6, 1) }
const SLIDE = { duration: seek.arrowMs, easing: Easing.bezier(0.05, 0, 0, 1) }

interface SeekLabelProps {
  side: 'back' | 'forward'
  seconds: number
}

/** Shows how many seconds were skipped. The animation runs on mount only, so each skip needs a new `key`. */
export function SeekLabel({ side, seconds }: SeekLabelProps) {
  const reducedMotion = useReducedMotion()
  const back = side === 'back'
  const opacity = useSharedValue(reducedMotion ? 1 : 0)
  const startShift = back ? seek.arrowShift : -seek.arrowShift
  const shift = useSharedValue(reducedMotion ? 0 : startShift)

  useEffect(() => {
    if (reducedMotion) return
    opacity.set(withSequence(withTiming(1, FADE_IN), withDelay(seek.holdMs, withTiming(0, FADE_OUT))))
    shift.set(withTiming(0, SLIDE))
  }, [opacity, shift, reducedMotion])

  const fadeStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  const slideStyle = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }))

  return (
    <Animated.View
      testID="player-seek-label"
      style={[styles.label, back ? styles.back : styles.forward, fadeStyle]}
    >
      <Animated.View style={slideStyle}>
        <View style={[overVideo.button, back && styles.mirrored]}>
          <Icon name="chevron" size={seek.arrowSize} color={web.text1} />
        </View>
      </Animated.View>
      <Text style={styles.text}>{`${back ? '-' : '+'} ${seconds}`}</Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  label: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    alignItems: 'center',
    gap: seek.arrowGap,
    pointerEvents: 'none',
  },
  back: { left: seek.edgeInset, flexDirection: 'row' },
  forward: { right: seek.edgeInset, flexDirection: 'row-reverse' },
  mirrored: { transform: [{ scaleX: -1 }] },
  text: {
    color: web.text1,
    fontSize: seek.labelSize,
    fontWeight: fontWeightOf(seek.labelWeight),
    textShadowColor: controls.dimTop,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 4,
  },
})
