import { View } from 'react-native'
import type { FadeProps } from './types'

export const Fade = ({ width, height, children }: FadeProps) => (
  <View style={{ width, height }}>{children}</View>
)
