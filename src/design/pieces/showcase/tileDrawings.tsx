import { useId } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Circle, Defs, Ellipse, LinearGradient, Path, Rect, Stop } from 'react-native-svg'
import { appRadius } from '../../appStyles'
import { theme, web } from '../../theme'

/** Small drawings inside the tiles of the illustrations. */

const GLYPHS = {
  play: 'M5.2 3.4 12.4 8l-7.2 4.6Z',
  speech:
    'M4.7 3.3h6.6a1.4 1.4 0 0 1 1.4 1.4v3.8a1.4 1.4 0 0 1-1.4 1.4H6.3l-3 2.7V4.7a1.4 1.4 0 0 1 1.4-1.4Z',
}

export const RoundGlyph = ({ glyph }: { glyph: keyof typeof GLYPHS }) => (
  <View style={styles.seal}>
    <Svg width={16} height={16} viewBox="0 0 16 16">
      <Path d={GLYPHS[glyph]} fill={web.text1} stroke={web.text1} strokeWidth={1.6} strokeLinejoin="round" />
    </Svg>
  </View>
)

export const PlusSign = () => (
  <Svg width={18} height={18} viewBox="0 0 18 18">
    <Path d="M9 2v14M2 9h14" stroke={web.text1} strokeWidth={1.6} strokeLinecap="round" />
  </Svg>
)

export const TextLines = () => (
  <View style={styles.lines}>
    <View style={[styles.line, { backgroundColor: web.glassStrong }]} />
    <View style={[styles.line, { backgroundColor: web.glass, width: '60%' }]} />
  </View>
)

/** The head and shoulders of a person. */
export const Silhouette = () => (
  <Svg viewBox="0 0 72 72" style={StyleSheet.absoluteFill}>
    <Circle cx={36} cy={28.8} r={11.5} fill={web.text1} fillOpacity={0.2} />
    <Ellipse cx={36} cy={72} rx={24} ry={18} fill={web.text1} fillOpacity={0.14} />
  </Svg>
)

/** A small picture over two lines of text. */
export function PosterLines() {
  const gradientId = useId()
  return (
    <Svg style={StyleSheet.absoluteFill}>
      <Defs>
        <LinearGradient id={gradientId} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor={web.brand} stopOpacity={0.15} />
          <Stop offset={1} stopColor={web.text1} stopOpacity={0.04} />
        </LinearGradient>
      </Defs>
      <Rect x={12} y={12} width={48} height={48} rx={appRadius.media} fill={`url(#${gradientId})`} />
      <Rect x={14} y={72} width={34} height={4} rx={2} fill={web.text1} fillOpacity={0.12} />
      <Rect x={14} y={81} width={34} height={4} rx={2} fill={web.text1} fillOpacity={0.06} />
    </Svg>
  )
}

export const Magnifier = () => (
  <Svg width={27} height={27} viewBox="0 0 24 24">
    <Circle cx={10.5} cy={10.5} r={6.5} stroke={web.text1} strokeWidth={1.8} fill="none" />
    <Path d="m15.5 15.5 5 5" stroke={web.text1} strokeWidth={1.8} strokeLinecap="round" />
  </Svg>
)

const styles = StyleSheet.create({
  seal: {
    width: 34,
    height: 34,
    borderRadius: 17,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: web.brand,
  },
  lines: { alignSelf: 'stretch', marginHorizontal: theme.space[16], gap: theme.space[8] },
  line: { height: 6, borderRadius: 3 },
})
