import { View } from 'react-native'
import { posterGridCell } from '@/rules/design/posterGridCell'
import { theme, web } from '../theme'
import { useMeasuredWidth } from '../useMeasuredWidth'
import { Bone } from './Bone'
import { indexRange } from './indexRange'

interface PosterGridSkeletonProps {
  count?: number
  columns?: number
  padded?: boolean
  inset?: number
}

export function PosterGridSkeleton({
  count = 6,
  columns = 3,
  padded = true,
  inset = web.gutter,
}: PosterGridSkeletonProps) {
  // Without `padded`, the view around the skeleton already has the inset.
  const [padding, marginAround] = padded ? [inset, 0] : [0, inset]
  const { width, onLayout } = useMeasuredWidth(marginAround)
  const cell = posterGridCell(width, columns, web.gap, padding)
  return (
    <View
      onLayout={onLayout}
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        paddingHorizontal: padding,
        columnGap: web.gap,
        rowGap: theme.space[16],
      }}
    >
      {indexRange(count).map(index => (
        <View key={index} style={{ width: cell, gap: theme.space[8] }}>
          <Bone w={cell} h={cell * 1.5} r={10} />
          <Bone w="80%" h={12} />
        </View>
      ))}
    </View>
  )
}
