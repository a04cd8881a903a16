import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useVorda } from '@/client/useVorda'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { useLoadedAfterContent } from '@/design/skeleton/useLoadedAfterContent'
import { noResultsTitle } from '@/rules/catalog/noResultsTitle'
import { searchPopularHeading } from '@/rules/catalog/searchPopularHeading'
import { useKeepPreviousView } from '../useKeepPreviousView'
import type { CatalogSearch } from './useCatalogSearch'

const MAX_POPULAR = 8
const NONE: readonly never[] = []

/** Derives what the search page shows. The last results stay until the next ones have loaded. */
export function useSearchView(search: CatalogSearch) {
  const { t } = useVorda()
  const { query, awaitsKeywords, keywords, works, matches, browse, ranking, results, channels } = search

  const blank = query === '' && !awaitsKeywords
  const reading =
    (awaitsKeywords ? browse : results).loading || channels.loading || (blank && ranking.loading)
  const firstWorks = { loading: results.loading && works.length === 0 }
  const together = useRequestsSettled([channels, firstWorks], query)
  const channelsLast = useLoadedAfterContent(together ? query : undefined, channels.loading)
  /**
   * True once it is known which works to suggest: the most watched, or the newest if the most watched take
   * too long to load.
   */
  const ranked = useRequestsSettled([ranking, browse], 'popular')
  const unranked = useLoadedAfterContent(ranked ? 'popular' : undefined, ranking.loading)
  const long = useAfterDelay(reading)
  const answered = results.data !== null && !reading && !results.error && !channels.error
  const nothing = answered && !awaitsKeywords && works.length + matches.length === 0
  /**
   * True when the search found no works. The series view would find none either, so the link to it is hidden.
   */
  const hasNoWorks = query !== '' && results.data !== null && !reading && !results.error && works.length === 0

  const shown = useKeepPreviousView(
    {
      query,
      blank,
      works: together ? works : NONE,
      matches: together ? matches : NONE,
      ranking: unranked ? null : ranking.data,
      ranked,
      nothing: nothing ? t(...noResultsTitle(keywords)) : null,
      more: search.hasMore,
      hasNoWorks,
    },
    reading && !long,
  )

  const mostWatched = shown.ranking?.items.map(({ work }) => work) ?? []
  const offered = mostWatched.length > 0 ? mostWatched : shown.works
  const popular = shown.blank && shown.ranked ? offered.slice(0, MAX_POPULAR) : []
  const listed = shown.blank ? popular.length : shown.works.length + shown.matches.length
  return {
    ...shown,
    channelsLast,
    popular,
    popularHeading: t(...searchPopularHeading(shown.ranking?.period, mostWatched.length > 0)),
    /**
     * True while the first results load and there is nothing else to show. Later pages need no skeleton, as
     * the "More stories" button shows that they are loading.
     */
    showsSkeleton: reading && listed === 0 && !shown.nothing,
  }
}
