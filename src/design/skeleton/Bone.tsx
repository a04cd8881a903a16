import { View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native'
import { vordaTheme } from '../vordaTheme'

const { root, line } = vordaTheme.component.skeleton.base.enabled

interface BoneProps {
  w?: DimensionValue
  h: number
  r?: number
  style?: StyleProp<ViewStyle>
}

/** One grey block of a skeleton. */
export function Bone({ w = '100%', h, r = line.cornerRadius, style }: BoneProps) {
  return <View style={[{ width: w, height: h, borderRadius: r, backgroundColor: root.color }, style]} />
}
