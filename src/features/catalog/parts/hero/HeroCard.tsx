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
  away: number
  /** True with reduced motion: the card is then not rotated. */
  still: boolean
  children?: ReactNode
}

/** One poster of the hero carousel, placed by its distance from the middle. */
export function HeroCard({ ref, index, count, position, away, still, children }: HeroCardProps) {
  const placed = useAnimatedStyle(() => {
    const { x, scale, turn, opacity } = carouselTransform(carouselOffset(index, position.get(), count))
    return {
      opacity,
      transform: [
        { perspective: PERSPECTIVE },
        { translateX: x },
        { scale },
        { rotateY: `${still ? 0 : turn}deg` },
      ],
    }
  })
  return (
    <Animated.View
      /** Otherwise Android fades each layer separately, so that they show through each other. */
      needsOffscreenAlphaCompositing
      style={[styles.card, { zIndex: 10 - 3 * away }, placed]}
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
