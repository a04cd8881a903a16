import { useEffect, useState } from 'react'
import { useCatalogRanking } from '@/client/reads'
import { usePages } from '@/client/usePages'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard, PublicChannelCard } from '@/contract/catalog'
import { catalogSearchIntent, type SearchIntent } from '@/rules/catalog/catalogSearchIntent'
import { catalogPagePath, channelMatchesPath } from '@/rules/catalog/searchPages'

const PAUSE_MS = 250
const EVERYTHING: SearchIntent = { q: '', tags: [] }
const NO_WORKS: readonly CatalogWorkCard[] = []
const NO_CHANNELS: readonly PublicChannelCard[] = []

/** Looks for works and channels while somebody types. */
export function useCatalogSearch(typed: string) {
  const { locale } = useVorda()
  const text = typed.trim()
  /** The text as it stood when the typing last paused. */
  const [query, setQuery] = useState('')

  useEffect(() => {
    const timer = setTimeout(() => setQuery(typed.trim()), PAUSE_MS)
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
  const channels = useRead<'publicChannels'>(intent.q ? channelMatchesPath(locale, intent.q) : null)

  /** Only the catalog's keywords tell what a "#" text means. */
  const waiting = text.startsWith('#') && !browse.data
  const keywords = byKeyword ? intent.tags : null
  const asksNothing = waiting || keywords?.length === 0
  const matches = waiting || channels.loading || channels.error ? null : channels.data?.items
  return {
    text,
    query,
    /** The typing has not paused since the text changed. */
    pending: text !== query,
    waiting,
    /** Those of a search by keyword. */
    keywords,
    tags,
    works: asksNothing ? NO_WORKS : results.rows,
    matches: matches ?? NO_CHANNELS,
    /** More works follow, also while they are on their way. */
    goesOn: !asksNothing && (results.more !== null || results.next.loading),
    browse,
    ranking,
    results,
    channels,
  }
}

export type CatalogSearch = ReturnType<typeof useCatalogSearch>
