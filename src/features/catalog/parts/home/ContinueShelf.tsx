import { View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Reveal } from '@/design/skeleton/Reveal'
import { ShelfSkeleton } from '@/design/skeleton/ShelfSkeleton'
import { ResumeCard, type UnfinishedVideo } from '../../ResumeCard'
import { Shelf } from '../../Shelf'
import { CARD } from '../../useCardSizes'

/** Height reserved while loading, so that the shelves below don't move. */
export const CONTINUE_SHELF_HEIGHT = 240

const WIDE_CARD = { width: CARD.episode, ratio: 9 / 16 }

interface ContinueShelfProps {
  items: readonly UnfinishedVideo[]
  waiting: boolean
}

export function ContinueShelf({ items, waiting }: ContinueShelfProps) {
  const { locale } = useVorda()
  return (
    <View style={waiting && { minHeight: CONTINUE_SHELF_HEIGHT }}>
      <Reveal ready={!waiting} skeleton={<ShelfSkeleton count={2} card={WIDE_CARD} />}>
        <Shelf title={message(locale, 'library.continueTitle')} cardWidth={CARD.episode}>
          {items.map(item => (
            <ResumeCard key={item.id} row={item} />
          ))}
        </Shelf>
      </Reveal>
    </View>
  )
}
