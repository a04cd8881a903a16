import { useWindowDimensions, View } from 'react-native'
import { theme } from '../theme'
import { Bone } from './Bone'

interface PlayerSkeletonProps {
  inset?: number
  /** Height of a player that reaches from edge to edge. Without it, the player is 16:9 and has a margin. */
  height?: number
}

export function PlayerSkeleton({ inset = 18, height }: PlayerSkeletonProps) {
  const { width } = useWindowDimensions()
  return (
    <View style={{ gap: theme.space[14] }}>
      {height === undefined ? (
        <Bone h={Math.round(((width - 2 * inset) * 9) / 16)} r={12} />
      ) : (
        <Bone w="auto" h={height} r={0} style={{ marginHorizontal: -inset }} />
      )}
      <Bone w="65%" h={20} r={8} />
      <Bone w="40%" h={14} />
    </View>
  )
}
