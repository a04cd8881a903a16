import { View } from 'react-native'
import type { BlurredContentProps, GlassProps, UseIsTranslucent } from './types'

export const BlurredContent = ({ style, children }: BlurredContentProps) => (
  <View style={style}>{children}</View>
)
export const Glass = ({ style }: GlassProps) => <View style={style} />
export const useIsTranslucent: UseIsTranslucent = () => true
