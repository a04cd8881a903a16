import { View } from 'react-native'
import type { GlassGroundProps, GlassProps, UseGlass } from './types'

export const GlassGround = ({ style, children }: GlassGroundProps) => <View style={style}>{children}</View>
export const Glass = ({ style }: GlassProps) => <View style={style} />
export const useGlass: UseGlass = () => true
