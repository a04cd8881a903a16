import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Artwork } from '@/design/artwork/Artwork'
import { GradientScrim } from '@/design/artwork/GradientScrim'
import { FadingIn } from '@/design/skeleton/FadingIn'
import { web } from '@/design/theme'

export const AMBIENT_HEIGHT = 640

/** The picture reaches past the box, whose edges its blur would otherwise leave dark. */
const BEYOND = 120
const FADE_MS = 600

/** Below the hero the page has its own colour. */
const DUSK = [
  [0, 0.25],
  [0.45, 0.2],
  [0.92, 1],
] as const

export interface HomeAmbientProps {
  uri: string | null
  /** For a page whose content does not belong to the picture. */
  dim: boolean
}

/** The light that the picture in the middle of the hero throws on the page. */
export function HomeAmbient({ uri, dim }: HomeAmbientProps) {
  const { width } = useWindowDimensions()
  /** The last picture stays below the new one until that has come. */
  const [pictures, setPictures] = useState([uri])
  if (uri !== pictures.at(-1)) setPictures([...pictures.slice(-1), uri])
  const box = { width: width + 2 * BEYOND, height: AMBIENT_HEIGHT + 2 * BEYOND }
  return (
    /** Android would add up the light of what lies within, were it not drawn as one. */
    <View aria-hidden needsOffscreenAlphaCompositing style={[styles.box, dim && styles.dim]}>
      <View needsOffscreenAlphaCompositing style={styles.light}>
        {pictures.map(
          picture =>
            uri &&
            picture && (
              <FadingIn key={picture} ms={FADE_MS} style={[styles.picture, box]}>
                <Artwork uri={picture} blurRadius={40} bare style={box} />
              </FadingIn>
            ),
        )}
      </View>
      <GradientScrim color={web.canvas} stops={DUSK} />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { height: AMBIENT_HEIGHT, overflow: 'hidden', pointerEvents: 'none' },
  dim: { opacity: 0.35 },
  light: { ...StyleSheet.absoluteFill, opacity: 0.55, transform: [{ scale: 1.1 }] },
  picture: { position: 'absolute', top: -BEYOND, left: -BEYOND },
})
