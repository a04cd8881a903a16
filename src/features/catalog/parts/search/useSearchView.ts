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

/**
 * Returns the most watched works, which the page suggests once `rankingSettled` is true. `rankingData` is
 * null if they load too late. The page then suggests the newest works, and keeps them when the ranking
 * arrives.
 */
function useTimelyRanking({ ranking, catalog }: CatalogSearch) {
  const rankingSettled = useRequestsSettled([ranking, catalog], 'popular')
  const isLate = useLoadedAfterContent(rankingSettled ? 'popular' : undefined, ranking.loading)
  return { rankingData: isLate ? null : ranking.data, rankingSettled }
}

/** Derives what the search page shows. The last results stay for a moment while the next ones load. */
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
  const firstWorksLoad = { loading: results.loading && works.length === 0 }
  const resultsSettled = useRequestsSettled([channels, firstWorksLoad], query)
  // True when the works appeared before the channels, which would otherwise push them down.
  const showsChannelsLast = useLoadedAfterContent(resultsSettled ? query : undefined, channels.loading)
  const { rankingData, rankingSettled } = useTimelyRanking(search)
  const isSlow = useAfterDelay(isLoading)
  const isComplete = results.data !== null && !isLoading && !results.error
  const foundNothing =
    isComplete && !channels.error && !awaitsKeywords && works.length + matchingChannels.length === 0
  // True when the search found no works. The series view would find none either, so the link to it is hidden.
  const hasNoWorks = isComplete && query !== '' && works.length === 0

  const view = useKeepPreviousView(
    {
      query,
      isQueryEmpty,
      works: resultsSettled ? works : NONE,
      matchingChannels: resultsSettled ? matchingChannels : NONE,
      ranking: rankingData,
      rankingSettled,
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
