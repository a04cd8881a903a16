import { StyleSheet, View } from 'react-native'
import { appRadius } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { GradientScrim } from '@/design/artwork/GradientScrim'
import { web } from '@/design/theme'
import { GradientMask } from '@/platform/fade'
import { CARD_H, CARD_W, POSTER_BOX } from './heroSizes'

/** Fades out the lower part of the poster, which the title overlaps. */
const STOPS = [
  { at: 0.52, opacity: 1 },
  { at: 0.8, opacity: 0.35 },
  { at: 1, opacity: 0 },
]

/** Hides the neighbouring posters, which would show through the faded part of this one. */
const BACKING = [
  [0, 1],
  [0.6, 0.85],
  [1, 0],
] as const

interface FadingPosterProps {
  /** Null shows a grey card. */
  uri: string | null
  onLoad?: () => void
}

export const FadingPoster = ({ uri, onLoad }: FadingPosterProps) => (
  <>
    <GradientScrim color={web.canvas} stops={BACKING} style={styles.backing} />
    <GradientMask width={CARD_W} height={CARD_H} stops={STOPS}>
      <View style={styles.card}>
        <Artwork uri={uri} size={POSTER_BOX} cap="copy" style={styles.poster} onLoad={onLoad} />
      </View>
    </GradientMask>
  </>
)

const styles = StyleSheet.create({
  backing: { top: CARD_H / 2 },
  card: {
    width: CARD_W,
    height: CARD_H,
    overflow: 'hidden',
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  poster: {
    position: 'absolute',
    top: POSTER_BOX.top,
    width: POSTER_BOX.width,
    height: POSTER_BOX.height,
  },
})
