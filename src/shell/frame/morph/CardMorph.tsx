import { useId } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'
import { Artwork } from '@/design/artwork/Artwork'
import { kit, theme, web } from '@/design/theme'
import type { ImageBox, ImageCap } from '@/rules/design/sizedImageUrl'
import { morphAt, morphImage } from '@/rules/shell/morphAt'

export interface CardMorphProps {
  /** From 0, the card, to 1, the poster. */
  progress: SharedValue<number>
  from: ImageBox
  to: ImageBox
  uri: string | null
  cap?: ImageCap
}

/** A card of any shape that becomes a poster. */
export function CardMorph({ progress, from, to, uri, cap = 'copy' }: CardMorphProps) {
  const { width, height } = morphImage(from)
  const image = { width, height }

  const frame = useAnimatedStyle(() => {
    const p = progress.get()
    const { card, md } = RADIUS
    const now = morphAt(from, to, p)
    return { width: now.width, height: now.height, borderRadius: card + (md - card) * p }
  })
  const picture = useAnimatedStyle(() => {
    const { top, scale } = morphAt(from, to, progress.get())
    return { transform: [{ translateY: top }, { scale }] }
  })
  const shade = useAnimatedStyle(() => {
    const now = morphAt(from, to, progress.get())
    return {
      opacity: now.shade,
      transform: [{ scaleX: now.width / from.width }, { scaleY: now.height / from.height }],
    }
  })

  return (
    <Animated.View style={[styles.frame, frame]}>
      <Animated.View style={[styles.layer, image, picture]}>
        <Artwork uri={uri} cap={cap} size={image} style={image} instant />
      </Animated.View>
      <Animated.View style={[styles.layer, from, shade]}>
        <Shade {...from} />
      </Animated.View>
    </Animated.View>
  )
}

const RADIUS = { card: kit.radius.card, md: theme.radius.md }

/** Lets the lower edge of a card fade into the page. */
function Shade({ width, height }: ImageBox) {
  const gradient = useId()
  return (
    <Svg width={width} height={height}>
      <Defs>
        <LinearGradient id={gradient} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0.52} stopColor={web.canvas} stopOpacity={0} />
          <Stop offset={0.8} stopColor={web.canvas} stopOpacity={0.65} />
          <Stop offset={1} stopColor={web.canvas} />
        </LinearGradient>
      </Defs>
      <Rect width={width} height={height} fill={`url(#${gradient})`} />
    </Svg>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', pointerEvents: 'none' },
  layer: { position: 'absolute', left: 0, top: 0, transformOrigin: 'top left' },
})
