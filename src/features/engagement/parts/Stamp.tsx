import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'

interface StampProps {
  size: number
  done: boolean
  today: boolean
  /** True for the last day, which gives bonus coins, until the viewer has checked in on it. */
  gift: boolean
  /** True right after the check-in of this day. */
  animate: boolean
}

const LANDING_SPRING = { stiffness: 520, damping: 13, mass: 1 }
const WAVE_TIMING = { duration: 520, easing: Easing.out(Easing.cubic) }

/** The stamp of one day on the attendance board. */
export function Stamp({ size, done, today, gift, animate }: StampProps) {
  const reducedMotion = useReducedMotion()
  const scale = useSharedValue(1)
  const wave = useSharedValue(0)
  const isAnimated = animate && !reducedMotion

  useEffect(() => {
    if (!isAnimated) return
    scale.set(1.6)
    scale.set(withSpring(1, LANDING_SPRING))
    wave.set(0)
    wave.set(withTiming(1, WAVE_TIMING))
  }, [isAnimated, scale, wave])

  const landingStyle = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }))
  const waveStyle = useAnimatedStyle(() => ({
    opacity: 0.8 * (1 - wave.get()),
    transform: [{ scale: 1 + 0.9 * wave.get() }],
  }))
  const disc = { width: size, height: size, borderRadius: size / 2 }
  const iconSize = done || size < 36 ? 18 : 20
  return (
    <View style={disc}>
      {/* With reduced motion, this ring stays visible around the stamp. */}
      {animate && <Animated.View style={[styles.wave, disc, waveStyle]} />}
      <Animated.View style={[styles.disc, disc, discStyle({ done, today, gift }), landingStyle]}>
        {done && <Icon name="check" size={iconSize} color={web.onBrand} />}
        {!done && gift && <Icon name="gift" size={iconSize} color={web.brandText} />}
        {!done && !gift && (
          <View style={!today && styles.faint}>
            <CoinGlyph size={iconSize} />
          </View>
        )}
      </Animated.View>
    </View>
  )
}

function discStyle({ done, today, gift }: Pick<StampProps, 'done' | 'today' | 'gift'>) {
  if (done) return styles.done
  if (today) return styles.today
  return gift ? styles.gift : styles.plain
}

const styles = StyleSheet.create({
  wave: { position: 'absolute', borderWidth: theme.borderWidth[2], borderColor: web.brand },
  disc: { alignItems: 'center', justifyContent: 'center' },
  done: { backgroundColor: web.brand },
  today: { backgroundColor: web.brandSurface, borderWidth: theme.borderWidth[2], borderColor: web.brand },
  gift: { backgroundColor: web.brandSurface, borderWidth: theme.borderWidth[1], borderColor: web.brandLine },
  plain: { backgroundColor: web.surface2 },
  faint: { opacity: 0.45 },
})
