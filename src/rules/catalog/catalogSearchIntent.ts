import type { UiLocale } from '@/copy/locales'
import { KEYWORD_ALIASES } from '@/rules/keywords/keywords'
import { resolveSearchKeyword } from '@/rules/keywords/keywordSearch'

/** What a typed text searches for: a title, or keywords when it starts with "#". */
export type SearchIntent = Readonly<{ q: string; tags: readonly string[] }>

/** The filters in the address of the series view. */
export type SeriesFilters = Readonly<{ tag?: string; q?: string; genre?: string }>

/** Returns the keywords in comma-separated texts. Different spellings of a keyword are merged. */
export function searchKeywordList(
  texts: readonly string[],
  locale: UiLocale,
  catalogTags: readonly string[] = [],
): string[] {
  const keywords = new Map<string, string>()
  for (const word of texts.flatMap(text => text.split(','))) {
    const keyword = resolveSearchKeyword(word, locale, catalogTags)
    if (keyword) keywords.set(keyword.toLowerCase(), keyword)
  }
  return [...keywords.values()]
}

export function catalogSearchIntent(
  text: string,
  locale: UiLocale,
  catalogTags: readonly string[] = [],
): SearchIntent {
  const trimmedText = text.trim()
  return trimmedText.startsWith('#')
    ? { q: '', tags: searchKeywordList([trimmedText], locale, catalogTags) }
    : { q: trimmedText, tags: [] }
}

const aliasesOf = (keyword: string) =>
  Object.hasOwn(KEYWORD_ALIASES, keyword) ? (KEYWORD_ALIASES[keyword] ?? []) : []

/**
 * Returns the `tag` parameter for the service. "|" separates the spellings of a keyword, and the service
 * finds works with any of them.
 */
export const catalogSearchTag = (keywords: readonly string[]): string =>
  keywords.map(keyword => [keyword, ...aliasesOf(keyword)].join('|')).join(',')

export function catalogSearchParams({ q, tags }: SearchIntent): URLSearchParams {
  const params = new URLSearchParams()
  if (q) params.set('q', q)
  if (tags.length > 0) params.set('tag', catalogSearchTag(tags))
  return params
}

export const catalogSearchFilters = ({ q, tags }: SearchIntent): SeriesFilters => ({
  ...(tags.length > 0 && { tag: tags.join(',') }),
  ...(q && { q }),
})

/**
 * Returns the filters for the text in the search field. While `catalogTags` is not loaded, a text that starts
 * with "#" is returned unchanged in `q`, because its keywords can't be recognised yet.
 */
export function catalogSearchNavigation(
  text: string,
  locale: UiLocale,
  catalogTags?: readonly string[] | null,
): SeriesFilters {
  const trimmedText = text.trim()
  if (trimmedText.startsWith('#') && !catalogTags) return { q: trimmedText }
  return catalogSearchFilters(catalogSearchIntent(trimmedText, locale, catalogTags ?? []))
}

/**
 * Returns a link that shows the series on the home screen with these filters. Links call this view `genre`.
 */
export function genreHref({ tag, q, genre }: SeriesFilters = {}): string {
  const params = new URLSearchParams({ view: 'genre' })
  for (const [name, value] of Object.entries({ tag, q, genre })) if (value) params.set(name, value)
  return `/(consumer)?${params}`
}
