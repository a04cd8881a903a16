import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { Artwork } from '@/design/artwork/Artwork'
import { GradientScrim } from '@/design/artwork/GradientScrim'
import { kit, theme, web } from '@/design/theme'
import type { ImageBox, ImageSizeCap } from '@/rules/design/sizedImageUrl'
import { cardToPosterTransform, posterInCard } from '@/rules/shell/cardToPosterTransform'

export interface CardMorphProps {
  /** 0 shows the card, 1 the poster. */
  progress: SharedValue<number>
  from: ImageBox
  to: ImageBox
  uri: string | null
  cap?: ImageSizeCap
}

/**
 * Animates a card of any shape into a poster. The frame changes its shape, while the picture in it, which is
 * always a whole poster, only moves and changes its scale.
 */
export function CardMorph({ progress, from, to, uri, cap = 'copy' }: CardMorphProps) {
  const { width, height } = posterInCard(from)
  const imageSize = { width, height }

  const frameStyle = useAnimatedStyle(() => {
    const p = progress.get()
    const current = cardToPosterTransform(from, to, p)
    const borderRadius = RADIUS.card + (RADIUS.poster - RADIUS.card) * p
    return { width: current.width, height: current.height, borderRadius }
  })
  const pictureStyle = useAnimatedStyle(() => {
    const { top, scale } = cardToPosterTransform(from, to, progress.get())
    return { transform: [{ translateY: top }, { scale }] }
  })
  const shadeStyle = useAnimatedStyle(() => {
    const current = cardToPosterTransform(from, to, progress.get())
    return {
      opacity: current.shade,
      transform: [{ scaleX: current.width / from.width }, { scaleY: current.height / from.height }],
    }
  })

  return (
    <Animated.View style={[styles.frame, frameStyle]}>
      <Animated.View style={[styles.layer, imageSize, pictureStyle]}>
        <Artwork uri={uri} cap={cap} size={imageSize} style={imageSize} instant />
      </Animated.View>
      <Animated.View style={[styles.layer, from, shadeStyle]}>
        <GradientScrim color={web.canvas} stops={LOWER_EDGE} />
      </Animated.View>
    </Animated.View>
  )
}

const RADIUS = { card: kit.radius.card, poster: theme.radius.md }

/**
 * Gradient that lets a card's lower edge fade into the page. Each pair is a height, from 0 (top) to 1
 * (bottom), and the opacity of the page's colour there.
 */
const LOWER_EDGE = [
  [0.52, 0],
  [0.8, 0.65],
  [1, 1],
] as const

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', pointerEvents: 'none' },
  layer: { position: 'absolute', left: 0, top: 0, transformOrigin: 'top left' },
})
