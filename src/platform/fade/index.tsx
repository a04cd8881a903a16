import MaskedView from '@react-native-masked-view/masked-view'
import { View } from 'react-native'
import { fading, painted } from '@/rules/design/painted'
import type { FadeProps } from './types'

/** Fades `children` vertically, as `stops` define. They are drawn into one texture, so moving them is cheap. */
export function Fade({ width, height, stops, children }: FadeProps) {
  const mask = fading(
    '#000000',
    stops.map(({ at, opacity }) => [at, opacity]),
  )
  return (
    <MaskedView
      androidRenderingMode="hardware"
      renderToHardwareTextureAndroid
      style={{ width, height }}
      maskElement={<View style={[{ width, height }, painted(mask)]} />}
    >
      {children}
    </MaskedView>
  )
}
