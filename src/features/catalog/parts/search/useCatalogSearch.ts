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
export function useCatalogSearch(typed: string) {
  const { locale } = useVorda()
  const text = typed.trim()
  /** The text at the last pause in typing. */
  const [query, setQuery] = useState('')

  useEffect(() => {
    const timer = setTimeout(() => setQuery(typed.trim()), DEBOUNCE_MS)
    return () => clearTimeout(timer)
  }, [typed])

  const browse = usePages<'catalog'>(start => catalogPagePath(locale, EVERYTHING, start))
  const ranking = useCatalogRanking()
  const tags = browse.data?.[0]?.tags
  const intent = catalogSearchIntent(query, locale, tags)
  const byKeyword = query.startsWith('#')
  const results = usePages<'catalog'>(
    byKeyword && !browse.data ? null : start => catalogPagePath(locale, intent, start),
  )
  const channels = useRead<'publicChannels'>(intent.q ? channelSearchPath(locale, intent.q) : null)

  /** True when a "#" search can't start yet, because the catalog's keywords are still missing. */
  const awaitsKeywords = text.startsWith('#') && !browse.data
  const keywords = byKeyword ? intent.tags : null
  const asksNothing = awaitsKeywords || keywords?.length === 0
  const matches = awaitsKeywords || channels.loading || channels.error ? null : channels.data?.items
  return {
    text,
    query,
    /** True from a change of the text until the next pause in typing. */
    pending: text !== query,
    awaitsKeywords,
    /** The keywords of a "#" search; null for other searches. */
    keywords,
    tags,
    works: asksNothing ? NO_WORKS : results.rows,
    matches: matches ?? NO_CHANNELS,
    /** True when there are more works, also while they load. */
    hasMore: !asksNothing && (results.more !== null || results.next.loading),
    browse,
    ranking,
    results,
    channels,
  }
}

export type CatalogSearch = ReturnType<typeof useCatalogSearch>
