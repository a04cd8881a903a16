import { StyleSheet } from 'react-native'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'
import { vordaTheme } from '@/design/vordaTheme'

const { dimFill, dimTop, dimBottom } = vordaTheme.component.playerGesture.base.enabled.controls

/** Darkens the picture, most at its upper and lower edge, so that white controls can be read on it. */
export const PlayerDim = () => (
  <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
    <Defs>
      <LinearGradient id="player-dim-top" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={dimTop} />
        <Stop offset="0.3" stopColor={dimTop} stopOpacity={0} />
      </LinearGradient>
      <LinearGradient id="player-dim-bottom" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0.7" stopColor={dimBottom} stopOpacity={0} />
        <Stop offset="1" stopColor={dimBottom} />
      </LinearGradient>
    </Defs>
    <Rect width="100%" height="100%" fill={dimFill} />
    <Rect width="100%" height="100%" fill="url(#player-dim-top)" />
    <Rect width="100%" height="100%" fill="url(#player-dim-bottom)" />
  </Svg>
)
