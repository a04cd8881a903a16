import { useEffect, useState } from 'react'
import { useCatalogRanking } from '@/client/reads'
import { usePages } from '@/client/usePages'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard, PublicChannelCard } from '@/contract/catalog'
import { catalogSearchIntent, type SearchIntent } from '@/rules/catalog/catalogSearchIntent'
import { catalogPagePath, channelSearchPath } from '@/rules/catalog/searchPages'

const DEBOUNCE_MS = 250
const EVERYTHING: SearchIntent = { q: '', tags: [] }
const NO_WORKS: readonly CatalogWorkCard[] = []
const NO_CHANNELS: readonly PublicChannelCard[] = []

/** Searches works and channels while the viewer types. */
export function useCatalogSearch(typedText: string) {
  const { locale } = useVorda()
  const text = typedText.trim()
  // The text at the last pause in typing.
  const [query, setQuery] = useState('')

  useEffect(() => {
    const timer = setTimeout(() => setQuery(typedText.trim()), DEBOUNCE_MS)
    return () => clearTimeout(timer)
  }, [typedText])

  const catalog = usePages<'catalog'>(start => catalogPagePath(locale, EVERYTHING, start))
  const ranking = useCatalogRanking()
  const tags = catalog.data?.[0]?.tags
  const intent = catalogSearchIntent(query, locale, tags)
  const isKeywordSearch = query.startsWith('#')
  const results = usePages<'catalog'>(
    isKeywordSearch && !catalog.data ? null : start => catalogPagePath(locale, intent, start),
  )
  const channels = useRead<'publicChannels'>(intent.q ? channelSearchPath(locale, intent.q) : null)

  // True when a "#" search can't start yet, because the catalog's keywords are still missing.
  const awaitsKeywords = text.startsWith('#') && !catalog.data
  const keywords = isKeywordSearch ? intent.tags : null
  // True when a "#" search has no keyword yet. `results` are then ignored, because without keywords the
  // service returns all works.
  const lacksKeywords = awaitsKeywords || keywords?.length === 0
  const matchingChannels = awaitsKeywords || channels.loading || channels.error ? null : channels.data?.items
  return {
    text,
    query,
    /** True from a change of the text until the next pause in typing. */
    pending: text !== query,
    awaitsKeywords,
    /** The keywords of a "#" search; null for other searches. */
    keywords,
    tags,
    works: lacksKeywords ? NO_WORKS : results.rows,
    matchingChannels: matchingChannels ?? NO_CHANNELS,
    /** True when there are more works, also while they load. */
    hasMore: !lacksKeywords && (results.more !== null || results.next.loading),
    catalog,
    ranking,
    results,
    channels,
  }
}

export type CatalogSearch = ReturnType<typeof useCatalogSearch>
