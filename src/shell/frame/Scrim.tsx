import { useId } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'

/** Darkens the foot of a picture, and a little its head, so that words on it can be read. */
export function Scrim() {
  const gradient = useId()
  return (
    <View style={styles.scrim}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor="#000" stopOpacity="0.15" />
            <Stop offset="0.4" stopColor="#000" stopOpacity="0" />
            <Stop offset="1" stopColor="#000" stopOpacity="0.9" />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${gradient})`} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  /** A picture whose height is no whole number would leave a bright line below it. */
  scrim: { ...StyleSheet.absoluteFill, bottom: -1, pointerEvents: 'none' },
})
