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

const NAMES = ['view', 'sort', 'tag', 'q', 'genre'] as const

type Params = Readonly<Record<string, unknown>>

/** Follows a link to the home screen. One without parameters, such as its tab, leaves everything as it was. */
export function followHomeLink(current: HomeViews, params: Params): HomeViews {
  if (NAMES.every(name => params[name] === undefined)) return current
  /** A parameter that an address gives twice counts with its first text. */
  const text = (name: (typeof NAMES)[number]) => {
    const [value] = [params[name]].flat()
    return typeof value === 'string' ? value : ''
  }
  const filters = { tag: text('tag'), q: text('q'), genre: text('genre') }
  const known = current.filters
  const changed = filters.tag !== known.tag || filters.q !== known.q || filters.genre !== known.genre
  const begins = changed || Object.values(filters).some(Boolean) || text('view') === 'genre'
  const next = { ...current, filters, filtered: current.filtered + Number(begins) }

  const [view, sort] = [text('view'), text('sort')]
  if (view === 'series' || view === 'genre') {
    return {
      ...next,
      view: 'series',
      seriesSort: isSeriesSort(sort)
        ? sort
        : begins && text('view') === 'genre' && current.seriesSort === 'upcoming'
          ? 'popular'
          : current.seriesSort,
    }
  }
  return view === 'channels' ? { ...next, view, channelSort: channelSort(sort) } : next
}
