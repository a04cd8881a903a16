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
  /** How many places it stands from the middle, in whole places. */
  away: number
  /** Faces the viewer from every place. */
  still: boolean
  children?: ReactNode
}

/** One place of the ring. */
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
      /** Android would let the parts of a faint poster shine through each other. */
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
