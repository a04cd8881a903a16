import { useId } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'
import { Artwork } from '@/design/artwork/Artwork'
import { web } from '@/design/theme'

export const AMBIENT_HEIGHT = 640

/** The picture reaches past the box, whose edges its blur would otherwise leave dark. */
const BEYOND = 120
const FADE_MS = 600

interface HomeAmbientProps {
  uri: string | null
  /** For a page whose content does not belong to the picture. */
  dim: boolean
}

/** The light that the picture in the middle of the hero throws on the page. */
export function HomeAmbient({ uri, dim }: HomeAmbientProps) {
  const gradient = useId()
  const { width } = useWindowDimensions()
  const box = { width: width + 2 * BEYOND, height: AMBIENT_HEIGHT + 2 * BEYOND }
  return (
    <View aria-hidden style={[styles.box, dim && styles.dim]}>
      <View style={styles.light}>
        {uri && (
          <Animated.View
            key={uri}
            entering={FadeIn.duration(FADE_MS)}
            exiting={FadeOut.duration(FADE_MS)}
            style={[styles.picture, box]}
          >
            <Artwork uri={uri} blurRadius={40} bare style={box} />
          </Animated.View>
        )}
      </View>
      <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
        <Defs>
          <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
            <Stop offset={0} stopColor={web.canvas} stopOpacity={0.25} />
            <Stop offset={0.45} stopColor={web.canvas} stopOpacity={0.2} />
            <Stop offset={0.92} stopColor={web.canvas} stopOpacity={1} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${gradient})`} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { height: AMBIENT_HEIGHT, overflow: 'hidden', pointerEvents: 'none' },
  dim: { opacity: 0.35 },
  light: { ...StyleSheet.absoluteFill, opacity: 0.55, transform: [{ scale: 1.1 }] },
  picture: { position: 'absolute', top: -BEYOND, left: -BEYOND },
})
