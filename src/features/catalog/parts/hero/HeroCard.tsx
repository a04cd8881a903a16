import type { ReactNode, Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { carouselOffset, carouselTransform } from '@/rules/catalog/heroCarousel'
import { CARD_H, CARD_TOP, CARD_W } from './heroSizes'

const PERSPECTIVE = 1100

interface HeroCardProps {
  ref?: Ref<View>
  index: number
  count: number
  position: SharedValue<number>
  /** Distance of this card from the middle, counted in cards. */
  distance: number
  /** True with reduced motion: the card is then not rotated. */
  reducedMotion: boolean
  children?: ReactNode
}

/** One poster of the hero carousel, placed by its distance from the middle. */
export function HeroCard({ ref, index, count, position, distance, reducedMotion, children }: HeroCardProps) {
  const positionStyle = useAnimatedStyle(() => {
    const { x, scale, turn, opacity } = carouselTransform(carouselOffset(index, position.get(), count))
    return {
      opacity,
      transform: [
        { perspective: PERSPECTIVE },
        { translateX: x },
        { scale },
        { rotateY: `${reducedMotion ? 0 : turn}deg` },
      ],
    }
  })
  // Posters nearer to the middle cover those further out. Only the order of the numbers matters.
  const zIndex = 10 - 3 * distance
  return (
    <Animated.View
      // Otherwise Android fades each layer separately, so that they show through each other.
      needsOffscreenAlphaCompositing
      style={[styles.card, { zIndex }, positionStyle]}
    >
      <View ref={ref} collapsable={false} style={styles.art}>
        {children}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  card: { position: 'absolute', top: CARD_TOP, left: '50%', marginLeft: -CARD_W / 2, pointerEvents: 'none' },
  art: { width: CARD_W, height: CARD_H },
})
