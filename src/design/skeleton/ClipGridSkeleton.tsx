import { View } from 'react-native'
import { theme, web } from '../theme'
import { useColumnWidth } from '../useColumnWidth'
import { useLargeScreen } from '../useLargeScreen'
import { Bone } from './Bone'
import { indexRange } from './indexRange'

const TALL = 14 / 9

interface ClipGridSkeletonProps {
  count?: number
  /** Number of clips per row on phones. Large screens show twice as many. */
  columns?: number
  /** Height of a clip divided by its width. */
  ratio?: number
  inset?: number
  gap?: number
}

export function ClipGridSkeleton({
  count = 4,
  columns: phoneColumns = 2,
  ratio = TALL,
  inset = web.gutter,
  gap = web.gap,
}: ClipGridSkeletonProps) {
  const width = useColumnWidth(inset)
  const columns = useLargeScreen() ? 2 * phoneColumns : phoneColumns
  // One point less, so that rounding never makes a row wrap.
  const cell = Math.floor((width - (columns - 1) * gap) / columns) - 1
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap, rowGap: theme.space[16] }}>
      {indexRange(count).map(index => (
        <View key={index} style={{ width: cell, gap: theme.space[8] }}>
          <Bone w={cell} h={cell * ratio} r={12} />
          <Bone w="75%" h={12} />
        </View>
      ))}
    </View>
  )
}
