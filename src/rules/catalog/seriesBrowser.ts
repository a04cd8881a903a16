import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import type { PathOf } from '@/contract/endpoints'
import { formatDate } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { keywordGroupOf, keywordLabel } from '@/rules/keywords/keywords'
import { phrase } from '@/rules/phrase'
import { releaseDatePending } from '@/contract/releaseDate'
import { genreKeywords, keywordComparisonKey } from './browsingKeywords'
import { catalogSearchTag } from './catalogSearchIntent'
import type { SeriesSort } from './homeView'
import { homeWords } from './homeWords'

const PAGE_SIZE = 24

/** The order and filters of the series view. */
export type SeriesSortAndFilters = Readonly<{
  sort: SeriesSort
  keywords: readonly string[]
  q: string
  genre: string
}>

export const hasSeriesFilters = ({ keywords, q, genre }: SeriesSortAndFilters): boolean =>
  keywords.length > 0 || q !== '' || genre !== ''

/** Returns the path that loads the page of series starting at `offset`. */
export function seriesPath(
  locale: UiLocale,
  { sort, keywords, q, genre }: SeriesSortAndFilters,
  offset = 0,
): PathOf<'catalog'> {
  const filters = Object.entries({ genre, tag: catalogSearchTag(keywords), q, offset })
    .filter(([, value]) => value)
    .map(([name, value]) => `&${name}=${encodeURIComponent(value)}`)
  return `/api/catalog?locale=${locale}&includeHome=false&limit=${PAGE_SIZE}&sort=${sort}${filters.join('')}`
}

/**
 * Whether the home screen's catalog already contains all series of `choice`, so that no request is needed.
 * The service sorts that catalog by `latest`.
 */
export const containsAllSeries = (catalog: Catalog | null, choice: SeriesSortAndFilters): boolean =>
  catalog !== null &&
  choice.sort === 'latest' &&
  !hasSeriesFilters(choice) &&
  catalog.nextOffset === null &&
  catalog.total <= PAGE_SIZE &&
  catalog.works.length === catalog.total

/** All works of the service have this keyword, so it isn't offered as a filter. */
const COMMON_KEYWORD = 'bl'

/** The groups of keywords, in the order in which they are shown. */
const GROUPS = ['relation', 'setting', 'top', 'bottom'] as const

/** Returns the offered keywords by group, without empty groups. */
export function keywordsByGroup(tags: readonly string[]) {
  const offered = genreKeywords([{ tags }]).filter(
    keyword => keywordComparisonKey(keyword) !== COMMON_KEYWORD,
  )
  return GROUPS.map(group => ({
    group,
    keywords: offered.filter(keyword => keywordGroupOf(keyword) === group),
  })).filter(({ keywords }) => keywords.length > 0)
}

export function seriesBrowserTitle({ keywords, q }: SeriesSortAndFilters, locale: UiLocale): string {
  if (q) return phrase(homeWords.found, locale)
  if (keywords.length === 0) return phrase(homeWords.everything, locale)
  return keywords.map(keyword => `#${keywordLabel(keyword, locale)}`).join(' ')
}

/**
 * Returns a line about a work's newest episode. If no episode is out yet, returns the date of the next one,
 * or an empty text if that date is unknown.
 */
export function seriesEpisodeLine(
  { channel, latestEpisode, nextEpisode }: Pick<CatalogWorkCard, 'channel' | 'latestEpisode' | 'nextEpisode'>,
  locale: UiLocale,
): string {
  if (latestEpisode) {
    return phrase(homeWords.newestOut, locale, { channel: channel.name, number: latestEpisode.number })
  }
  if (releaseDatePending(nextEpisode?.at)) return ''
  const day = formatDate(nextEpisode?.at, locale, { month: 'long', day: 'numeric' })
  return day && phrase(homeWords.comingOn, locale, { day })
}
