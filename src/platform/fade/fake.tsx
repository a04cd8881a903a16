import { View } from 'react-native'
import type { GradientMaskProps } from './types'

export const GradientMask = ({ width, height, children }: GradientMaskProps) => (
  <View style={{ width, height }}>{children}</View>
)
