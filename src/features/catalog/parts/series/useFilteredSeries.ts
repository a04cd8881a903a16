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
function useLastFound({ works, total }: FoundSeries, loading: boolean) {
  const [last, setLast] = useState(works)
  const lasting = useAfterDelay(loading)
  if (!loading && last !== works) setLast(works)
  const stays = loading && !lasting && last.length > 0
  return { works: stays ? last : works, total, stays }
}

/**
 * Loads the series that match `choice`, or takes them from the home catalog if that already contains all
 * series.
 */
export function useFilteredSeries(choice: SeriesSortAndFilters, home: LoadResult<Catalog>, waiting: boolean) {
  const { locale } = useVorda()
  const atHome = containsAllSeries(home.data, choice)
  const found = usePages<'catalog'>(waiting || atHome ? null : start => seriesPath(locale, choice, start))
  const hidden = waiting || INACCESSIBLE_STATUSES.has((atHome ? home : found).status)
  const read = atHome || waiting ? home : found
  const answer = atHome && home.data ? home.data : { works: found.rows, total: found.data?.at(-1)?.total }
  return {
    read,
    hidden,
    ...useLastFound(hidden ? NOTHING : answer, read.loading),
    next: found.next,
    more: hidden ? null : found.more,
  }
}
