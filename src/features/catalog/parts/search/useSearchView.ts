import { useReadsSettled } from '@/client/load/useReadsSettled'
import { useVorda } from '@/client/useVorda'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { useArrivedLate } from '@/design/skeleton/useArrivedLate'
import { searchNothingTitle } from '@/rules/catalog/searchNothingTitle'
import { searchPopularHeading } from '@/rules/catalog/searchPopularHeading'
import { useLastShown } from '../useLastShown'
import type { CatalogSearch } from './useCatalogSearch'

const MOST_POPULAR = 8
const NONE: readonly never[] = []

/** What the page shows of a search. Until the next results are there it shows the last ones. */
export function useSearchView(search: CatalogSearch) {
  const { t } = useVorda()
  const { query, waiting, keywords, works, matches, browse, ranking, results, channels } = search

  const blank = query === '' && !waiting
  const reading = (waiting ? browse : results).loading || channels.loading || (blank && ranking.loading)
  const firstWorks = { loading: results.loading && works.length === 0 }
  const together = useReadsSettled([channels, firstWorks], query)
  const channelsLast = useArrivedLate(together ? query : undefined, channels.loading)
  /** Before that, the newest works would stand in for a moment. They stay where the most watched come too late. */
  const ranked = useReadsSettled([ranking, browse], 'popular')
  const unranked = useArrivedLate(ranked ? 'popular' : undefined, ranking.loading)
  const long = useAfterDelay(reading)
  const answered = results.data !== null && !reading && !results.error && !channels.error
  const nothing = answered && !waiting && works.length + matches.length === 0
  /** The series view would have nothing to show, either. */
  const fruitless = query !== '' && results.data !== null && !reading && !results.error && works.length === 0

  const shown = useLastShown(
    {
      query,
      blank,
      works: together ? works : NONE,
      matches: together ? matches : NONE,
      ranking: unranked ? null : ranking.data,
      ranked,
      nothing: nothing ? t(...searchNothingTitle(keywords)) : null,
      more: search.goesOn,
      fruitless,
    },
    reading && !long,
  )

  const mostWatched = shown.ranking?.items.map(({ work }) => work) ?? []
  const offered = mostWatched.length > 0 ? mostWatched : shown.works
  const popular = shown.blank && shown.ranked ? offered.slice(0, MOST_POPULAR) : []
  const listed = shown.blank ? popular.length : shown.works.length + shown.matches.length
  return {
    ...shown,
    channelsLast,
    popular,
    popularHeading: t(...searchPopularHeading(shown.ranking?.period, mostWatched.length > 0)),
    /** Nothing stands there yet. A further page shows its wait on the button that asked for it. */
    awaits: reading && listed === 0 && !shown.nothing,
  }
}
