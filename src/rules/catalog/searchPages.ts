import type { PathOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'
import { catalogSearchParams, type SearchIntent } from './catalogSearchIntent'

const PAGE_SIZE = 20
const MAX_CHANNELS = 5

/** Returns the path of one page of search results. An empty search returns the whole catalog. */
export function catalogPagePath(locale: UiLocale, intent: SearchIntent, offset: number): PathOf<'catalog'> {
  const search = catalogSearchParams(intent).toString()
  const paging = `includeHome=false&limit=${PAGE_SIZE}&offset=${offset}`
  return `/api/catalog?${[`locale=${locale}`, search, paging].filter(Boolean).join('&')}`
}

export const channelSearchPath = (locale: UiLocale, name: string): PathOf<'publicChannels'> =>
  `/api/beta/public-channels?locale=${locale}&q=${encodeURIComponent(name)}&limit=${MAX_CHANNELS}`
