import { channelSort, type ChannelSort } from '@/rules/channels/channelSort'
import type { SeriesFilters } from './catalogSearchIntent'

type HomeView = 'all' | 'series' | 'channels'

/** In the order of their menu. */
export const SERIES_SORTS = ['popular', 'latest', 'upcoming'] as const
export type SeriesSort = (typeof SERIES_SORTS)[number]

const isSeriesSort = (value: unknown): value is SeriesSort => SERIES_SORTS.some(sort => sort === value)

/** Which part of the home screen shows, and how it is sorted and filtered. */
export type HomeViews = Readonly<{
  view: HomeView
  seriesSort: SeriesSort
  channelSort: ChannelSort
  filters: Required<SeriesFilters>
  /** Counts the links that brought filters: each begins the series view anew, also one that came before. */
  filtered: number
}>

export const HOME_START: HomeViews = {
  view: 'all',
  seriesSort: 'popular',
  channelSort: 'FOLLOWERS',
  filters: { tag: '', q: '', genre: '' },
  filtered: 0,
}

const NAMES = ['view', 'sort', 'tag', 'q', 'genre']

const isFilled = (filters: SeriesFilters) => Object.values(filters).some(Boolean)

/** Follows a link to the home screen. One without parameters, such as its tab, leaves everything as it was. */
export function followHomeLink(current: HomeViews, params: Readonly<Record<string, string>>): HomeViews {
  if (!NAMES.some(name => name in params)) return current
  const { view, sort, tag = '', q = '', genre = '' } = params
  const filters = { tag, q, genre }
  const begins = view === 'genre' || isFilled(filters) || isFilled(current.filters)
  const next = { ...current, filters, filtered: current.filtered + Number(begins) }

  if (view === 'channels') return { ...next, view, channelSort: channelSort(sort) }
  if (view !== 'series' && view !== 'genre') return next
  /** Whoever looks for something finds little of it among what is yet to come. */
  const kept = view === 'genre' && current.seriesSort === 'upcoming' ? 'popular' : current.seriesSort
  return { ...next, view: 'series', seriesSort: isSeriesSort(sort) ? sort : kept }
}
