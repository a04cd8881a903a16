import { useId } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'
import { appRadius } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { web } from '@/design/theme'
import { Fade } from '@/platform/fade'
import { CARD_H, CARD_W, POSTER } from './heroSizes'

/** The words below the posters stand on what the fade leaves free. */
const STOPS = [
  { at: 0.52, opacity: 1 },
  { at: 0.8, opacity: 0.35 },
  { at: 1, opacity: 0 },
]

/** Keeps the posters behind from showing through, and lets the page do so. */
function Backing() {
  const gradient = useId()
  return (
    <Svg width={CARD_W} height={CARD_H} style={styles.backing}>
      <Defs>
        <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
          <Stop offset={0} stopColor={web.canvas} />
          <Stop offset={0.6} stopColor={web.canvas} stopOpacity={0.85} />
          <Stop offset={1} stopColor={web.canvas} stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <Rect y={CARD_H / 2} width={CARD_W} height={CARD_H / 2} fill={`url(#${gradient})`} />
    </Svg>
  )
}

interface FadingPosterProps {
  /** Null leaves a grey card. */
  uri: string | null
  onLoad?: () => void
}

export const FadingPoster = ({ uri, onLoad }: FadingPosterProps) => (
  <>
    <Backing />
    <Fade width={CARD_W} height={CARD_H} stops={STOPS}>
      <View style={styles.card}>
        <Artwork uri={uri} size={POSTER} cap="copy" style={styles.poster} onLoad={onLoad} />
      </View>
    </Fade>
  </>
)

const styles = StyleSheet.create({
  backing: { position: 'absolute' },
  card: {
    width: CARD_W,
    height: CARD_H,
    overflow: 'hidden',
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  poster: { position: 'absolute', top: POSTER.top, width: POSTER.width, height: POSTER.height },
})
