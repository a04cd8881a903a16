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
  const {
    query,
    awaitsKeywords,
    keywords,
    works,
    matchingChannels,
    catalog,
    ranking,
    results,
    channels,
    hasMore,
  } = search

  const isQueryEmpty = query === '' && !awaitsKeywords
  const isLoading =
    (awaitsKeywords ? catalog : results).loading || channels.loading || (isQueryEmpty && ranking.loading)
  const firstWorks = { loading: results.loading && works.length === 0 }
  const resultsSettled = useRequestsSettled([channels, firstWorks], query)
  const showsChannelsLast = useLoadedAfterContent(resultsSettled ? query : undefined, channels.loading)
  /**
   * True once it is known which works to suggest: the most watched, or the newest if the most watched take
   * too long to load.
   */
  const suggestionsSettled = useRequestsSettled([ranking, catalog], 'popular')
  const isRankingLate = useLoadedAfterContent(suggestionsSettled ? 'popular' : undefined, ranking.loading)
  const isSlow = useAfterDelay(isLoading)
  const isComplete = results.data !== null && !isLoading && !results.error && !channels.error
  const foundNothing = isComplete && !awaitsKeywords && works.length + matchingChannels.length === 0
  /**
   * True when the search found no works. The series view would find none either, so the link to it is hidden.
   */
  const hasNoWorks =
    query !== '' && results.data !== null && !isLoading && !results.error && works.length === 0

  const view = useKeepPreviousView(
    {
      query,
      isQueryEmpty,
      works: resultsSettled ? works : NONE,
      matchingChannels: resultsSettled ? matchingChannels : NONE,
      ranking: isRankingLate ? null : ranking.data,
      rankingSettled: suggestionsSettled,
      emptyTitle: foundNothing ? t(...noResultsTitle(keywords)) : null,
      hasMore,
      hasNoWorks,
    },
    isLoading && !isSlow,
  )

  const mostWatched = view.ranking?.items.map(({ work }) => work) ?? []
  const suggestedWorks = mostWatched.length > 0 ? mostWatched : view.works
  const popular = view.isQueryEmpty && view.rankingSettled ? suggestedWorks.slice(0, MAX_POPULAR) : []
  const itemCount = view.isQueryEmpty ? popular.length : view.works.length + view.matchingChannels.length
  return {
    ...view,
    showsChannelsLast,
    popular,
    popularHeading: t(...searchPopularHeading(view.ranking?.period, mostWatched.length > 0)),
    /**
     * True while the first results load and there is nothing else to show. Later pages need no skeleton, as
     * the "More stories" button shows that they are loading.
     */
    showsSkeleton: isLoading && itemCount === 0 && !view.emptyTitle,
  }
}
