import { useWindowDimensions, View } from 'react-native'
import { appSize } from '../appStyles'
import { theme, web } from '../theme'
import { useLargeScreen } from '../useLargeScreen'
import { Bone } from './Bone'
import { indexRange } from './indexRange'

interface ShelfSkeletonProps {
  /** Number of cards on phones. On large screens, the cards fill the row. */
  count?: number
  padded?: boolean
  /** Width of a card, and its height divided by its width. By default, three posters fill a phone's row. */
  card?: { width?: number; ratio?: number }
}

export function ShelfSkeleton({ count = 3, padded = true, card }: ShelfSkeletonProps) {
  const { width: windowWidth } = useWindowDimensions()
  const isLargeScreen = useLargeScreen()
  const posterWidth = isLargeScreen ? appSize.poster : (windowWidth - 2 * web.gutter - 2 * web.gap) / 3
  const width = card?.width ?? posterWidth
  const cardCount = isLargeScreen ? Math.ceil(windowWidth / width) : count
  const paddingHorizontal = padded ? web.gutter : 0
  return (
    <View style={{ marginTop: theme.space[28] }}>
      <View style={{ paddingHorizontal, marginBottom: theme.space[12] }}>
        <Bone w={150} h={20} />
      </View>
      <View style={{ flexDirection: 'row', overflow: 'hidden', gap: web.gap, paddingHorizontal }}>
        {indexRange(cardCount).map(index => (
          <View key={index} style={{ width, gap: theme.space[8], flexShrink: 0 }}>
            <Bone w={width} h={width * (card?.ratio ?? 1.5)} r={10} />
            <Bone w="70%" h={12} />
          </View>
        ))}
      </View>
    </View>
  )
}
