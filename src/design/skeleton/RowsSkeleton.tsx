import { View } from 'react-native'
import { theme, web } from '../theme'
import { Bone } from './Bone'
import { indexRange } from './indexRange'

interface RowsSkeletonProps {
  count?: number
  /** Size of the picture at the start of each row, or 0 for no picture. Small pictures are round. */
  thumb?: number
  padded?: boolean
}

export function RowsSkeleton({ count = 4, thumb = 56, padded = true }: RowsSkeletonProps) {
  // Small pictures are avatars, which are round.
  const thumbRadius = thumb >= 56 ? 10 : thumb / 2
  return (
    <View
      style={{
        gap: theme.space[16],
        paddingHorizontal: padded ? web.gutter : 0,
        paddingVertical: theme.space[8],
      }}
    >
      {indexRange(count).map(index => {
        const [title, detail] = index % 2 ? (['55%', '35%'] as const) : (['70%', '45%'] as const)
        return (
          <View key={index} style={{ flexDirection: 'row', alignItems: 'center', gap: theme.space[14] }}>
            {thumb > 0 && <Bone w={thumb} h={thumb} r={thumbRadius} />}
            <View style={{ flex: 1, gap: theme.space[8] }}>
              <Bone w={title} h={14} />
              <Bone w={detail} h={12} />
            </View>
          </View>
        )
      })}
    </View>
  )
}
