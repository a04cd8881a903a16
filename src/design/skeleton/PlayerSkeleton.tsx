import { useWindowDimensions, View } from 'react-native'
import { theme } from '../theme'
import { Bone } from './Bone'

export function PlayerSkeleton({ inset = 18 }: { inset?: number }) {
  const { width } = useWindowDimensions()
  return (
    <View style={{ gap: theme.space[14] }}>
      <Bone h={Math.round(((width - 2 * inset) * 9) / 16)} r={12} />
      <Bone w="65%" h={20} r={8} />
      <Bone w="40%" h={14} />
    </View>
  )
}
