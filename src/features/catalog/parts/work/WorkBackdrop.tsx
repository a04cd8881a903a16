import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Artwork } from '@/design/artwork/Artwork'
import { GradientScrim } from '@/design/artwork/GradientScrim'
import { web } from '@/design/theme'

const HEIGHT = 760

const SHADE = [
  [0, 1],
  [0.12, 0.2],
  [0.92, 1],
] as const

/** The work's picture, heavily blurred, behind its poster. */
export function WorkBackdrop({ art }: { art: string }) {
  const { width } = useWindowDimensions()
  return (
    <View aria-hidden style={styles.place}>
      <Artwork uri={art} blurRadius={60} bare style={{ width, height: HEIGHT, opacity: 0.5 }} />
      <GradientScrim color={web.canvas} stops={SHADE} />
    </View>
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
})
