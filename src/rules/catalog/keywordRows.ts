import type { TextInEveryLanguage } from '@/rules/episodes/episodeNames'
import { canonicalKeyword } from '@/rules/keywords/keywords'
import { keywordComparisonKey, isBrowsableKeyword } from './browsingKeywords'
import { HOME_KEYWORDS } from './keywordPlaces'
import { KEYWORD_HOOKS } from './keywordTitle'

type TaggedWork = Readonly<{ id: string; tags: readonly string[] }>

/** The works that carry a keyword, in the order of the catalog. */
type KeywordRow<Work> = Readonly<{
  keyword: string
  /** A title that was written for this keyword, or null. */
  hook: TextInEveryLanguage | null
  works: readonly Work[]
}>

/**
 * Returns a function that normalizes tags. It caches them, as the works of a catalog share most of their
 * tags.
 */
function createTagNormalizer() {
  const cache = new Map<string, Readonly<{ keyword: string; identity: string }>>()
  return (tag: string) => {
    const cached = cache.get(tag)
    if (cached) return cached
    const keyword = canonicalKeyword(tag)
    const normalized = { keyword, identity: keyword.toLowerCase() }
    cache.set(tag, normalized)
    return normalized
  }
}

const hookOf = (keyword: string) => KEYWORD_HOOKS.get(keyword) ?? null

export const hasKeyword = (tags: readonly string[], keyword: string): boolean => {
  const identity = keywordComparisonKey(keyword)
  return tags.some(tag => keywordComparisonKey(tag) === identity)
}

/** Returns a row for each of the most common keywords, the most common first. */
export function keywordRows<Work extends TaggedWork>(
  works: readonly Work[],
  { minWorks = 3, maxRows = 4 }: Readonly<{ minWorks?: number; maxRows?: number }> = {},
): KeywordRow<Work>[] {
  const normalizeTag = createTagNormalizer()
  const groups = new Map<string, { keyword: string; works: Map<string, Work> }>()
  for (const work of works) {
    for (const { keyword, identity } of work.tags.map(normalizeTag)) {
      if (!isBrowsableKeyword(identity)) continue
      const group = groups.get(identity) ?? { keyword, works: new Map() }
      groups.set(identity, group)
      if (!group.works.has(work.id)) group.works.set(work.id, work)
    }
  }
  return [...groups.values()]
    .filter(group => group.works.size >= minWorks)
    .sort((a, b) => b.works.size - a.works.size)
    .slice(0, maxRows)
    .map(({ keyword, works: rowWorks }) => ({
      keyword,
      hook: hookOf(keyword),
      works: [...rowWorks.values()],
    }))
}

/**
 * Returns one row for each of the given keywords that has works. The keyword of explicit works never has a
 * row.
 */
export function curatedRows<Work extends TaggedWork>(
  works: readonly Work[],
  keywords: readonly string[] = HOME_KEYWORDS,
): KeywordRow<Work>[] {
  const normalizeTag = createTagNormalizer()
  const worksByIdentity = new Map(
    keywords
      .map(keywordComparisonKey)
      .filter(isBrowsableKeyword)
      .map(identity => [identity, [] as Work[]]),
  )
  for (const work of works) {
    for (const identity of new Set(work.tags.map(tag => normalizeTag(tag).identity)))
      worksByIdentity.get(identity)?.push(work)
  }
  return keywords
    .map(keyword => ({
      keyword,
      hook: hookOf(keyword),
      works: worksByIdentity.get(keywordComparisonKey(keyword)) ?? [],
    }))
    .filter(row => row.works.length > 0)
}
