import { useQueries, type QueryObserverResult } from '@tanstack/react-query'
import { useId, useState } from 'react'
import type { PathOf, AnswerOf, ReadOperationId } from '@/contract/endpoints'
import { errorMessage } from '@/copy/errorMessage'
import { uniqueRecords } from '@/rules/uniqueRecords'
import { api } from './api'
import { loadClient } from './load/loadClient'
import { listPageKey } from './load/loadKey'
import { loadOptions } from './load/loadOptions'
import { isInaccessible, loadView } from './load/loadView'
import { useKeepPreviousData } from './load/useKeepPreviousData'
import { useReload, type LoadResult } from './useRead'
import { useVorda } from './useVorda'

/** Where a page starts: an offset, or the cursor from the page before it. */
type Start = number | string
type StartOf<Page> = Page extends { nextCursor: unknown } ? string | 0 : number
type RowOf<Page> = Page extends { items: readonly (infer Row)[] } | { works: readonly (infer Row)[] }
  ? Row
  : never

export interface PagesResult<Page, Row = RowOf<Page>> extends LoadResult<readonly Page[]> {
  /** The rows of all loaded pages, without duplicates. */
  rows: readonly Row[]
  /** True when all pages are loaded. */
  complete: boolean
  /** Loads the next page. Null after the last page, while the list is loading and after a failure. */
  more: (() => void) | null
  /** Reloads the list from its first page, and drops the other pages. */
  restart(): Promise<void>
  /** State of the next page while it is loading or after it failed. `reload` tries again. */
  next: Pick<LoadResult<unknown>, 'loading' | 'error' | 'reload'> & {
    /** True when the service refuses the page to this viewer or no longer has it. */
    refused: boolean
  }
}

interface PagesOptions {
  /**
   * Names what the list shows. If `subject` stays the same when the address changes, the old rows stay on
   * screen until the new ones have loaded.
   */
  subject?: string
  /**
   * True to load a new list at each mount and not refresh it afterwards, so that the rows don't change while
   * the viewer scrolls.
   */
  fixed?: boolean
}

type AnyRow = Readonly<{ id: string }>
/** Pages of the catalog have `works` where all others have `items`. */
interface AnyPage {
  items?: readonly AnyRow[]
  works?: readonly AnyRow[]
  nextOffset?: number | null
  nextCursor?: string | null
}

const FIXED = { staleTime: 'static', gcTime: 0 } as const
const FIRST: readonly Start[] = [0]
const NO_ROWS: readonly AnyRow[] = []

/**
 * Until a further page has loaded, it is returned as `next`, so that the list as a whole doesn't count as
 * loading or failed.
 */
function combinePages(results: readonly QueryObserverResult<AnyPage>[]) {
  const lastResult = results.at(-1)
  const next = results.length > 1 && lastResult?.data === undefined ? lastResult : undefined
  const listResults = next ? results.slice(0, -1) : results
  const pages = listResults.flatMap(({ data }) => data ?? [])
  return {
    pages,
    rows: uniqueRecords(pages.flatMap(page => page.items ?? page.works ?? [])),
    isRefused: isInaccessible(listResults[0]?.error),
    state: {
      error: listResults.find(({ error }) => error)?.error ?? null,
      isFetching: listResults.some(({ isFetching }) => isFetching),
      isPending: listResults[0]?.isPending ?? true,
      dataUpdatedAt: listResults[0]?.dataUpdatedAt ?? 0,
    },
    next: next && { error: next.error, isFetching: next.isFetching },
    refetches: results.map(({ refetch }) => refetch),
  }
}

/**
 * Loads a list page by page, as in `usePages<'blockedUsers'>(start => `/api/beta/blocks?offset=${start}`)`.
 * `start` is 0 for the first page, even if the service uses cursors.
 */
export function usePages<Id extends ReadOperationId = never>(
  addressOf: ((start: StartOf<AnswerOf<Id>>) => PathOf<Id>) | null,
  options?: PagesOptions,
): PagesResult<AnswerOf<Id>>
export function usePages(
  addressOf: ((start: Start) => string) | null,
  { subject, fixed = false }: PagesOptions = {},
): PagesResult<AnyPage, AnyRow> {
  const { viewer, locale, ready } = useVorda()
  const actor = viewer?.id ?? null
  const address = addressOf?.(0)
  const listKey = [subject ?? address, actor, locale].join(' ')
  const [openedPages, setOpenedPages] = useState({ listKey, starts: FIRST })
  const starts = openedPages.listKey === listKey ? openedPages.starts : FIRST

  // A `fixed` list shares no cached pages with other lists, so each mount loads it again.
  const mountId = useId()
  const ownKey = fixed ? mountId : ''
  const queryKeys = starts.map(start => listPageKey(addressOf?.(start) ?? '', actor, locale, ownKey))
  const previousData = useKeepPreviousData(queryKeys, subject)
  const queries = queryKeys.map((queryKey, at) => ({
    ...loadOptions(api<AnyPage>, queryKey[3], actor, locale, ready),
    ...previousData[at],
    ...(fixed && FIXED),
    queryKey,
    /** Offline, the request fails at once instead of pausing, so the list can show the error. */
    networkMode: 'always' as const,
  }))
  const { pages, rows, isRefused, state, next, refetches } = useQueries(
    { queries, combine: combinePages },
    loadClient,
  )

  const errorText = (failure: unknown) => errorMessage(failure, locale)
  const isEnabled = Boolean(address) && ready
  const { reloading, reload } = useReload(() => Promise.all(refetches.map(refetch => refetch())), isEnabled)
  const view = loadView({ ...state, data: pages[0] }, address, ready, reloading, errorText)
  const data = isEnabled && pages.length > 0 && !isRefused ? pages : null

  const lastPage = pages.at(-1)
  const nextStart = lastPage?.nextOffset ?? lastPage?.nextCursor ?? null
  const isIdle = data !== null && !view.loading && !view.error && !next
  return {
    ...view,
    data,
    reload,
    restart: async () => {
      setOpenedPages({ listKey, starts: FIRST })
      await refetches[0]?.()
    },
    rows: data ? rows : NO_ROWS,
    complete: isIdle && nextStart === null,
    more:
      isIdle && nextStart !== null ? () => setOpenedPages({ listKey, starts: [...starts, nextStart] }) : null,
    next: {
      loading: next?.isFetching ?? false,
      error: next?.error && !next.isFetching ? errorText(next.error) : null,
      refused: !next?.isFetching && isInaccessible(next?.error),
      reload: async () => void (await refetches.at(-1)?.()),
    },
  }
}
