import MaskedView from '@react-native-masked-view/masked-view'
import { View } from 'react-native'
import { fadeGradient, gradientBackground } from '@/rules/design/gradientBackground'
import type { GradientMaskProps } from './types'

/**
 * Fades `children` vertically, as `stops` define. The children are drawn into one texture, so moving them is
 * cheap.
 */
export function GradientMask({ width, height, stops, children }: GradientMaskProps) {
  const mask = fadeGradient(
    '#000000',
    stops.map(({ at, opacity }) => [at, opacity]),
  )
  return (
    <MaskedView
      androidRenderingMode="hardware"
      renderToHardwareTextureAndroid
      style={{ width, height }}
      maskElement={<View style={[{ width, height }, gradientBackground(mask)]} />}
    >
      {children}
    </MaskedView>
  )
}
