import { useId } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'
import { Artwork } from '@/design/artwork/Artwork'
import { web } from '@/design/theme'

const HEIGHT = 760

/** The colours of a work, far out of focus behind its poster. */
export function WorkBackdrop({ art }: { art: string }) {
  const { width } = useWindowDimensions()
  const gradient = useId()
  return (
    <View aria-hidden style={styles.place}>
      <Artwork uri={art} blurRadius={60} bare style={{ width, height: HEIGHT, opacity: 0.5 }} />
      <Svg width="100%" height={HEIGHT} style={styles.shade}>
        <Defs>
          <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
            <Stop offset={0} stopColor={web.canvas} />
            <Stop offset={0.12} stopColor={web.canvas} stopOpacity={0.2} />
            <Stop offset={0.92} stopColor={web.canvas} />
            <Stop offset={1} stopColor={web.canvas} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height={HEIGHT} fill={`url(#${gradient})`} />
      </Svg>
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
  shade: { position: 'absolute', top: 0, left: 0 },
})
