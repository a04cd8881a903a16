import { Children, isValidElement, type ReactNode } from 'react'
import { FlatList, View } from 'react-native'
import { appSpace } from '@/design/appStyles'
import { ShelfHead, type ShelfHeadProps } from './ShelfHead'
import { CARD } from './useCardSizes'

export interface ShelfProps extends ShelfHeadProps {
  /** What a screen reader calls the shelf, when that is not its title. */
  label?: string
  /** Leaves out the space above. */
  flush?: boolean
  gap?: number
  /** The cards, each with a key. Those far outside the window are not drawn. */
  children?: ReactNode
}

type Card = ReturnType<typeof Children.toArray>[number]

const cardKey = (card: Card, index: number) => (isValidElement(card) && card.key) || String(index)

export function Shelf({
  label,
  flush = false,
  gutter = appSpace.gutter,
  gap = CARD.gap,
  children,
  ...head
}: ShelfProps) {
  return (
    <View
      role="region"
      accessibilityLabel={label ?? head.title}
      style={{ marginTop: flush ? 0 : appSpace.section }}
    >
      <ShelfHead {...head} gutter={gutter} />
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={{ paddingHorizontal: gutter, gap }}
        data={Children.toArray(children)}
        keyExtractor={cardKey}
        renderItem={({ item }) => <>{item}</>}
        initialNumToRender={4}
        windowSize={5}
      />
    </View>
  )
}
