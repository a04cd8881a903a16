import MaskedView from '@react-native-masked-view/masked-view'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'
import type { FadeProps } from './types'

export type { FadeProps } from './types'

/** Lets whatever lies below shine through its content, from the top down. It keeps its picture while it moves. */
export const Fade = ({ width, height, stops, children }: FadeProps) => (
  <MaskedView
    androidRenderingMode="hardware"
    renderToHardwareTextureAndroid
    style={{ width, height }}
    maskElement={
      <Svg width={width} height={height}>
        <Defs>
          <LinearGradient id="fade" x1="0" y1="0" x2="0" y2="1">
            {stops.map(({ at, opacity }) => (
              <Stop key={at} offset={at} stopColor="#000" stopOpacity={opacity} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width={width} height={height} fill="url(#fade)" />
      </Svg>
    }
  >
    {children}
  </MaskedView>
)
