import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import type { AddressOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'
import { catalogSearchParams, type SearchIntent } from './catalogSearchIntent'

const PAGE_SIZE = 20
const MOST_CHANNELS = 5

/** Where one page of a search is read. A search for nothing gives the whole catalog. */
export function catalogPagePath(
  locale: UiLocale,
  intent: SearchIntent,
  offset: number,
): AddressOf<'catalog'> {
  const search = catalogSearchParams(intent).toString()
  const paging = `includeHome=false&limit=${PAGE_SIZE}&offset=${offset}`
  return `/api/catalog?${[`locale=${locale}`, search, paging].filter(Boolean).join('&')}`
}

export const channelMatchesPath = (locale: UiLocale, name: string): AddressOf<'publicChannels'> =>
  `/api/beta/public-channels?locale=${locale}&q=${encodeURIComponent(name)}&limit=${MOST_CHANNELS}`

/** Two searches are the same one when they ask the same for the same person in the same language. */
export const searchIdentity = (locale: UiLocale, viewerId: string | null, intent: SearchIntent): string =>
  [locale, viewerId ?? 'anonymous', catalogSearchParams(intent)].join(':')

export interface FoundWorks {
  /** Of the search that found them. */
  identity: string
  /** The page that was added last. */
  page: Catalog | null
  works: readonly CatalogWorkCard[]
}

export const NOTHING_FOUND: FoundWorks = { identity: '', page: null, works: [] }

/** Adds a page to what its search has found. A first page, or one of another search, begins anew. */
export function withPage(found: FoundWorks, identity: string, offset: number, page: Catalog): FoundWorks {
  if (found.identity === identity && found.page === page) return found
  if (offset === 0 || found.identity !== identity) return { identity, page, works: page.works }
  const known = new Set(found.works.map(({ id }) => id))
  return { identity, page, works: [...found.works, ...page.works.filter(({ id }) => !known.has(id))] }
}
