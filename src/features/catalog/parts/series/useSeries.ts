import type { Load } from '@/client/useLoad'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { Catalog } from '@/contract/catalog'
import { holdsSeries, seriesPath, type SeriesChoice } from '@/rules/catalog/seriesBrowser'

/** After these there is nothing that this viewer may see. */
const WITHDRAWN = new Set<number | null>([401, 403, 404, 409])

/** The series that fit a choice, page by page. The home screen's catalog stands in when it holds them all. */
export function useSeries(choice: SeriesChoice, home: Load<Catalog>, waiting: boolean) {
  const { locale } = useVorda()
  const atHome = holdsSeries(home.data, choice)
  const found = usePages<'catalog'>(waiting || atHome ? null : start => seriesPath(locale, choice, start))
  const hidden = waiting || WITHDRAWN.has((atHome ? home : found).status)
  const works = atHome ? (home.data?.works ?? []) : found.rows
  return {
    read: atHome || waiting ? home : found,
    hidden,
    works: hidden ? [] : works,
    /** How many there are, once that is known. */
    total: hidden ? undefined : (atHome ? home.data : found.data?.at(-1))?.total,
    next: found.next,
    more: hidden ? null : found.more,
  }
}
