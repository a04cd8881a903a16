import { useDeferredValue } from 'react'
import { View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Reveal } from '@/design/skeleton/Reveal'
import { ShelfSkeleton } from '@/design/skeleton/ShelfSkeleton'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { ClipCard } from '../../ClipCard'
import { Shelf } from '../../Shelf'
import { CARD } from '../../useCardSizes'
import { useOnCountChange } from '../useOnCountChange'

export const SHORTS_SHELF_HEIGHT = 302
const MAX_CLIPS = 12
const PORTRAIT_CARD = { width: CARD.clip, ratio: 16 / 9 }

/** A shelf of current shorts. A changed `refresh` reloads them. */
export function HomeShorts({ refresh }: { refresh: number }) {
  const { locale } = useVorda()
  const load = useRead<'publicClipFeed'>(`/api/beta/clips?limit=${MAX_CLIPS}`)

  useOnCountChange(refresh, () => void load.reload())

  // Deferred, so that rendering the shorts doesn't interrupt scrolling.
  const data = useDeferredValue(load.data)
  // Also true while `data`, which is deferred, lags behind `load.data`.
  const waiting = !data && (load.loading || load.data !== null)
  const clips = data?.items.slice(0, MAX_CLIPS) ?? []
  if (!waiting && clips.length === 0) return null
  return (
    <View style={waiting && { minHeight: SHORTS_SHELF_HEIGHT }}>
      <Reveal ready={!waiting} skeleton={<ShelfSkeleton count={4} card={PORTRAIT_CARD} />}>
        <Shelf
          title={contentTerm('shorts', locale)}
          sub={message(locale, 'homeShelves.shortsHook')}
          more="/(consumer)/clips"
          cardWidth={CARD.clip}
        >
          {clips.map(clip => (
            <ClipCard key={clip.id} clip={clip} />
          ))}
        </Shelf>
      </Reveal>
    </View>
  )
}
