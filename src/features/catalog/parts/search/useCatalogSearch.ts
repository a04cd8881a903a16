import { useEffect, useState } from 'react'
import { useCatalogRanking } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard, PublicChannelCard } from '@/contract/catalog'
import { catalogSearchIntent, type SearchIntent } from '@/rules/catalog/catalogSearchIntent'
import {
  catalogPagePath,
  channelMatchesPath,
  NOTHING_FOUND,
  searchIdentity,
  withPage,
} from '@/rules/catalog/searchPages'

const PAUSE_MS = 250
const EVERYTHING: SearchIntent = { q: '', tags: [] }
const NO_WORKS: readonly CatalogWorkCard[] = []
const NO_CHANNELS: readonly PublicChannelCard[] = []

/** The text as it stood when the typing last paused, and how far its search has been read. */
const START = { query: '', identity: '', offset: 0 }

/** Looks for works and channels while somebody types. */
export function useCatalogSearch(typed: string) {
  const { viewer, locale } = useVorda()
  const text = typed.trim()
  const [page, setPage] = useState(START)
  const { query } = page

  useEffect(() => {
    const timer = setTimeout(() => setPage({ ...START, query: typed.trim() }), PAUSE_MS)
    return () => clearTimeout(timer)
  }, [typed])

  const browse = useRead<'catalog'>(catalogPagePath(locale, EVERYTHING, 0))
  const ranking = useCatalogRanking()
  const tags = browse.data?.tags
  const intent = catalogSearchIntent(query, locale, tags)
  const identity = searchIdentity(locale, viewer?.id ?? null, intent)
  const offset = page.identity === identity ? page.offset : 0

  const byKeyword = query.startsWith('#')
  const results = useRead<'catalog'>(
    byKeyword && !browse.data ? null : catalogPagePath(locale, intent, offset),
  )
  const channels = useRead<'publicChannels'>(intent.q ? channelMatchesPath(locale, intent.q) : null)

  const [found, setFound] = useState(NOTHING_FOUND)
  const now = results.data ? withPage(found, identity, offset, results.data) : found
  if (now !== found) setFound(now)

  /** Only the catalog's keywords tell what a "#" text means. */
  const waiting = text.startsWith('#') && !browse.data
  const keywords = byKeyword ? intent.tags : null
  const asksNothing = waiting || keywords?.length === 0
  const next = asksNothing ? null : (results.data?.nextOffset ?? null)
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
    works: now.identity === identity && !asksNothing ? now.works : NO_WORKS,
    matches: matches ?? NO_CHANNELS,
    next,
    browse,
    ranking,
    results,
    channels,
    more: () => next !== null && setPage({ query, identity, offset: next }),
  }
}

export type CatalogSearch = ReturnType<typeof useCatalogSearch>
