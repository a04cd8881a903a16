import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Artwork } from '@/design/artwork/Artwork'
import { GradientScrim } from '@/design/artwork/GradientScrim'
import { FadingIn } from '@/design/skeleton/FadingIn'
import { web } from '@/design/theme'
import { useLargeScreen } from '@/design/useLargeScreen'
import { onlyInBrowsers } from '@/platform/webOnly'

export const AMBIENT_HEIGHT = 640

/** The picture extends this far beyond the box, in points, as its blur is dark at the edges. */
const BLUR_MARGIN = 120
const FADE_MS = 600

/**
 * Opacity of the page's colour over the picture, by height. Near the bottom it covers the picture completely.
 */
const FADE_STOPS = [
  [0, 0.25],
  [0.45, 0.2],
  [0.92, 1],
] as const

export interface HomeAmbientProps {
  uri: string | null
  /** Makes the picture fainter, for views without the hero. */
  dim: boolean
}

/** A blurred copy of the hero's middle picture, which lights the top of the page. */
export function HomeAmbient({ uri, dim }: HomeAmbientProps) {
  const { width } = useWindowDimensions()
  const isLargeScreen = useLargeScreen()
  // The previous picture stays below the new one until the next change, so that the new one fades in over it.
  const [newest, setNewest] = useState({ uri, key: 0 })
  const [previous, setPrevious] = useState<typeof newest | null>(null)
  if (uri !== newest.uri) {
    setPrevious(newest)
    // A new key, so that a picture that returns fades in again.
    setNewest({ uri, key: newest.key + 1 })
  }
  // When the new work has no picture, the previous picture disappears as well.
  const shownPictures = uri ? [previous, newest] : []
  const box = { width: width + 2 * BLUR_MARGIN, height: AMBIENT_HEIGHT + 2 * BLUR_MARGIN }
  return (
    // Otherwise Android fades each layer separately, and overlapping pictures get too bright.
    <View
      aria-hidden
      needsOffscreenAlphaCompositing
      style={[styles.box, isLargeScreen && styles.ownLayer, dim && styles.dim]}
    >
      <View needsOffscreenAlphaCompositing style={styles.light}>
        {shownPictures.map(
          picture =>
            picture?.uri && (
              <FadingIn key={picture.key} ms={FADE_MS} style={[styles.picture, box]}>
                <Artwork uri={picture.uri} blurRadius={40} bare style={box} />
              </FadingIn>
            ),
        )}
      </View>
      <GradientScrim color={web.canvas} stops={FADE_STOPS} />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { height: AMBIENT_HEIGHT, overflow: 'hidden', pointerEvents: 'none' },
  /** Otherwise Chrome may draw a part of a wide picture too bright after scrolling, up to a hard edge. */
  ownLayer: onlyInBrowsers<object>({ willChange: 'transform' }),
  dim: { opacity: 0.35 },
  light: { ...StyleSheet.absoluteFill, opacity: 0.55, transform: [{ scale: 1.1 }] },
  picture: { position: 'absolute', top: -BLUR_MARGIN, left: -BLUR_MARGIN },
})
