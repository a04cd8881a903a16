import { useState } from 'react'
import type { LoadResult } from '@/client/useRead'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { containsAllSeries, seriesPath, type SeriesSortAndFilters } from '@/rules/catalog/seriesBrowser'

/** HTTP statuses after which this viewer may no longer see the loaded works. */
const INACCESSIBLE_STATUSES = new Set<number | null>([401, 403, 404, 409])

interface FoundSeries {
  works: readonly CatalogWorkCard[]
  /** Number of matching works; undefined until known. */
  total?: number
}

const NOTHING: FoundSeries = { works: [] }

/**
 * Returns the previous works while the next ones load. If that takes long, the previous works are dropped,
 * and a skeleton replaces them.
 */
function useKeepPreviousWorks({ works, total }: FoundSeries, loading: boolean) {
  const [lastWorks, setLastWorks] = useState(works)
  const isSlow = useAfterDelay(loading)
  if (!loading && lastWorks !== works) setLastWorks(works)
  const showsPrevious = loading && !isSlow && lastWorks.length > 0
  return { works: showsPrevious ? lastWorks : works, total, showsPrevious }
}

/**
 * Loads the series that match `choice`, or takes them from the home catalog if that already contains all
 * series. Sends no request while `waiting`.
 */
export function useFilteredSeries(
  choice: SeriesSortAndFilters,
  homeCatalog: LoadResult<Catalog>,
  waiting: boolean,
) {
  const { locale } = useVorda()
  const homeHasAll = containsAllSeries(homeCatalog.data, choice)
  const pages = usePages<'catalog'>(waiting || homeHasAll ? null : start => seriesPath(locale, choice, start))
  const hidden = waiting || INACCESSIBLE_STATUSES.has((homeHasAll ? homeCatalog : pages).status)
  // While `waiting`, this is the home catalog, because the filters wait for it.
  const read = homeHasAll || waiting ? homeCatalog : pages
  const series =
    homeHasAll && homeCatalog.data
      ? homeCatalog.data
      : { works: pages.rows, total: pages.data?.at(-1)?.total }
  return {
    read,
    hidden,
    ...useKeepPreviousWorks(hidden ? NOTHING : series, read.loading),
    next: pages.next,
    more: hidden ? null : pages.more,
  }
}
