import { useVorda } from '@/client/useVorda'
import { genreHref } from '@/rules/catalog/catalogSearchIntent'
import type { HomeShelf } from '@/rules/catalog/homeContent'
import { keywordPlaceTitle } from '@/rules/catalog/keywordPlaces'
import { keywordTitle } from '@/rules/catalog/keywordTitle'
import { shuffledRow } from '@/rules/catalog/shuffledRow'
import { releasedFirst } from '@/rules/catalog/workPicks'
import { keywordLabel } from '@/rules/keywords/keywords'
import { PosterCard } from '../../PosterCard'
import { Shelf } from '../../Shelf'
import { CARD } from '../../useCardSizes'

interface KeywordShelfProps extends HomeShelf {
  /** Determines the order of the works: the same seed gives the same order. */
  seed: number
  now: Date
}

export function KeywordShelf({ place, works, seed, now }: KeywordShelfProps) {
  const { locale, t } = useVorda()
  const { keyword } = place
  return (
    <Shelf
      title={`#${keywordLabel(keyword, locale)}`}
      sub={keywordPlaceTitle(place, locale) ?? t(...keywordTitle(keyword))}
      more={genreHref({ tag: keyword })}
      cardWidth={CARD.poster}
    >
      {releasedFirst(shuffledRow(works, seed, keyword), now).map(work => (
        <PosterCard key={work.id} work={work} />
      ))}
    </Shelf>
  )
}
