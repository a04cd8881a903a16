import { channelSort, type ChannelSort } from '@/rules/channels/channelSort'
import type { SeriesFilters } from './catalogSearchIntent'

type HomeView = 'all' | 'series' | 'channels'

/** The sort orders for series, as listed in their menu. */
export const SERIES_SORTS = ['popular', 'latest', 'upcoming'] as const
export type SeriesSort = (typeof SERIES_SORTS)[number]

const isSeriesSort = (value: unknown): value is SeriesSort => SERIES_SORTS.some(sort => sort === value)

/** Which part of the home screen shows, and how it is sorted and filtered. */
export type HomeViewState = Readonly<{
  view: HomeView
  seriesSort: SeriesSort
  channelSort: ChannelSort
  filters: Required<SeriesFilters>
  /**
   * Incremented by each link with filters. Each new value resets the series view, even if the same link was
   * opened before.
   */
  filterResets: number
}>

export const INITIAL_HOME_VIEW: HomeViewState = {
  view: 'all',
  seriesSort: 'popular',
  channelSort: 'FOLLOWERS',
  filters: { tag: '', q: '', genre: '' },
  filterResets: 0,
}

const NAMES = ['view', 'sort', 'tag', 'q', 'genre']

const isFilled = (filters: SeriesFilters) => Object.values(filters).some(Boolean)

/**
 * Returns the home screen's state after opening a link to it. A link without parameters, such as the home
 * tab's, changes nothing.
 */
export function homeViewAfterLink(
  current: HomeViewState,
  params: Readonly<Record<string, string>>,
): HomeViewState {
  if (!NAMES.some(name => name in params)) return current
  const { view, sort, tag = '', q = '', genre = '' } = params
  const filters = { tag, q, genre }
  // The series view takes its keywords from a link only when it is reset, so a link that sets or clears
  // filters resets it.
  const setsFilters = isFilled(filters)
  const clearsFilters = !setsFilters && isFilled(current.filters)
  const resetsSeries = view === 'genre' || setsFilters || clearsFilters
  const next = { ...current, filters, filterResets: current.filterResets + Number(resetsSeries) }

  if (view === 'channels') return { ...next, view, channelSort: channelSort(sort) }
  // A link with only filters, or with any other view, keeps the current view.
  if (view !== 'series' && view !== 'genre') return next
  // If a link to a genre has no sort order, it shows popular series instead of upcoming ones, because few
  // series are upcoming.
  const defaultSort = view === 'genre' && current.seriesSort === 'upcoming' ? 'popular' : current.seriesSort
  return { ...next, view: 'series', seriesSort: isSeriesSort(sort) ? sort : defaultSort }
}
