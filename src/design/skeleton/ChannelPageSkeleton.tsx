import { View } from 'react-native'
import { theme, web } from '../theme'
import { useLargeScreen } from '../useLargeScreen'
import { Bone } from './Bone'
import { PosterGridSkeleton } from './PosterGridSkeleton'

interface ChannelPageSkeletonProps {
  padded?: boolean
  inset?: number
}

export function ChannelPageSkeleton({ padded = true, inset = web.gutter }: ChannelPageSkeletonProps) {
  const isLargeScreen = useLargeScreen()
  return (
    <View style={{ gap: theme.space[20] }}>
      <View style={{ alignItems: 'center', gap: theme.space[12], paddingTop: theme.space[8] }}>
        <Bone w={84} h={84} r={42} />
        <Bone w={160} h={24} r={8} />
        <Bone w={110} h={14} />
        <Bone w={140} h={40} r={99} style={{ marginTop: theme.space[6] }} />
      </View>
      <Bone w={120} h={20} />
      <PosterGridSkeleton columns={isLargeScreen ? 4 : 2} padded={padded} inset={inset} />
    </View>
  )
}
