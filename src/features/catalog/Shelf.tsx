import { Children, isValidElement, type ReactNode } from 'react'
import { FlatList, useWindowDimensions, View } from 'react-native'
import { appSpace } from '@/design/appStyles'
import { web } from '@/design/theme'
import { ShelfHead, type ShelfHeadProps } from './ShelfHead'
import { CARD } from './useCardSizes'

export interface ShelfProps extends ShelfHeadProps {
  /** What a screen reader calls the shelf instead of its title. */
  label?: string
  /** Removes the space above the shelf. */
  flush?: boolean
  gap?: number
  /** Width of every card, if all cards are equally wide. Without it, the list has to measure each card. */
  cardWidth?: number
  /** The cards, each with a key. Those far outside the window are not drawn. */
  children?: ReactNode
}

type ShelfCard = ReturnType<typeof Children.toArray>[number]

const cardKey = (card: ShelfCard, index: number) => (isValidElement(card) && card.key) || String(index)

/**
 * Returns the `getItemLayout` function for cards of equal width. The gap before a card counts as part of the
 * card.
 */
const createItemLayout = (width: number, gap: number, gutter: number) => (_: unknown, index: number) => ({
  index,
  length: index > 0 ? gap + width : width,
  offset: gutter + index * (width + gap) - (index > 0 ? gap : 0),
})

export function Shelf({
  label,
  flush = false,
  gutter = web.gutter,
  gap = CARD.gap,
  cardWidth,
  children,
  ...head
}: ShelfProps) {
  const { width: windowWidth } = useWindowDimensions()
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
        contentContainerStyle={{ paddingHorizontal: gutter }}
        data={Children.toArray(children)}
        keyExtractor={cardKey}
        // The gap before a card is part of the card. Otherwise the list would leave out the gaps when it
        // replaces cards far outside the window by empty space.
        renderItem={({ item, index }) => <View style={index > 0 && { paddingLeft: gap }}>{item}</View>}
        getItemLayout={cardWidth === undefined ? undefined : createItemLayout(cardWidth, gap, gutter)}
        initialNumToRender={Math.max(4, Math.ceil(windowWidth / (cardWidth ?? CARD.poster)))}
        // Few cards render at a time, so that scrolling the page stays smooth.
        maxToRenderPerBatch={2}
        updateCellsBatchingPeriod={250}
        windowSize={3}
      />
    </View>
  )
}
