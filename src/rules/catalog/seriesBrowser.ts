import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import type { AddressOf } from '@/contract/endpoints'
import { formatDate } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { keywordGroupOf, keywordLabel } from '@/rules/keywords/keywords'
import { phrase } from '@/rules/phrase'
import { releaseDatePending } from '@/contract/releaseDate'
import { genreKeywords, keywordIdentity } from './browsingKeywords'
import { catalogSearchTag } from './catalogSearchIntent'
import type { SeriesSort } from './homeView'
import { homeWords } from './homeWords'

const PAGE_SIZE = 24

/** What the series view shows. */
export type SeriesChoice = Readonly<{
  sort: SeriesSort
  keywords: readonly string[]
  q: string
  genre: string
}>

export const isFiltered = ({ keywords, q, genre }: SeriesChoice): boolean =>
  keywords.length > 0 || q !== '' || genre !== ''

/** Where a choice's series are read: the first page, or else the one that begins at `offset`. */
export function seriesPath(
  locale: UiLocale,
  { sort, keywords, q, genre }: SeriesChoice,
  offset = 0,
): AddressOf<'catalog'> {
  const filters = Object.entries({ genre, tag: catalogSearchTag(keywords), q, offset })
    .filter(([, value]) => value)
    .map(([name, value]) => `&${name}=${encodeURIComponent(value)}`)
  return `/api/catalog?locale=${locale}&includeHome=false&limit=${PAGE_SIZE}&sort=${sort}${filters.join('')}`
}

/** The home screen's own catalog is the whole answer when it is complete, short and in the right order. */
export const holdsSeries = (catalog: Catalog | null, choice: SeriesChoice): boolean =>
  catalog !== null &&
  choice.sort === 'latest' &&
  !isFiltered(choice) &&
  catalog.nextOffset === null &&
  catalog.total <= PAGE_SIZE &&
  catalog.works.length === catalog.total

/** Every work of the service is one, so it tells nothing apart. */
const COMMON_KEYWORD = 'bl'

/** In the order in which their lines stand. */
const GROUPS = ['relation', 'setting', 'top', 'bottom'] as const

/** The keywords on offer, by group; a group without any has no line. */
export function keywordLines(tags: readonly string[]) {
  const offered = genreKeywords([{ tags }]).filter(keyword => keywordIdentity(keyword) !== COMMON_KEYWORD)
  return GROUPS.map(group => ({
    group,
    keywords: offered.filter(keyword => keywordGroupOf(keyword) === group),
  })).filter(({ keywords }) => keywords.length > 0)
}

export function seriesTitle({ keywords, q }: SeriesChoice, locale: UiLocale): string {
  if (q) return phrase(homeWords.found, locale)
  if (keywords.length === 0) return phrase(homeWords.everything, locale)
  return keywords.map(keyword => `#${keywordLabel(keyword, locale)}`).join(' ')
}

/** The newest or the next episode of a work; an empty text when it has neither, or no date for the next. */
export function seriesMeta(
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
