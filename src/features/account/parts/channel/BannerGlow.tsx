import { useId } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Defs, RadialGradient, Rect, Stop } from 'react-native-svg'
import { web } from '@/design/theme'

/** A glow in the upper left corner, shown when a channel has no banner. */
export function BannerGlow() {
  const gradient = useId()
  return (
    <View aria-hidden style={styles.fill}>
      <Svg width="100%" height="100%">
        <Defs>
          {/* In browsers, a gradient has only one radius, so `gradientTransform` makes the glow twice as
              high. */}
          <RadialGradient
            id={gradient}
            cx="12%"
            cy="0%"
            fx="12%"
            fy="0%"
            r="70%"
            gradientTransform="scale(1 2)"
          >
            <Stop offset={0} stopColor={web.brand} stopOpacity={0.5} />
            <Stop offset={0.65} stopColor={web.brand} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${gradient})`} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({ fill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
