import { useId } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'

interface ShadeProps {
  color?: string
  /** How dense the colour is at which part of the height. */
  stops: readonly (readonly [at: number, opacity: number])[]
  style?: StyleProp<ViewStyle>
}

/** One colour that comes and goes down a picture, so that words on it can be read. */
export function Shade({ color = '#000', stops, style }: ShadeProps) {
  const gradient = useId()
  return (
    <View style={[styles.shade, style]}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={gradient} x1={0} y1={0} x2={0} y2={1}>
            {stops.map(([at, opacity]) => (
              <Stop key={at} offset={at} stopColor={color} stopOpacity={opacity} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${gradient})`} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({ shade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
