import { useQueries, type QueryObserverResult } from '@tanstack/react-query'
import { useId, useState } from 'react'
import type { AddressOf, AnswerOf, ReadId } from '@/contract/endpoints'
import { errorMessage } from '@/copy/errorMessage'
import { newestRecords } from '@/rules/newestRecords'
import { api } from './api'
import { loadClient } from './load/loadClient'
import { pageKey } from './load/loadKey'
import { loadOptions } from './load/loadOptions'
import { isInaccessible, loadView } from './load/loadView'
import { useKeepPreviousData } from './load/useKeepPreviousData'
import { useReload, type Load } from './useRead'
import { useVorda } from './useVorda'

/** Where a page begins: at a place in the list, or at the cursor that the page before it gave. */
type Start = number | string
type StartOf<Page> = Page extends { nextCursor: unknown } ? string | 0 : number
type RowOf<Page> = Page extends { items: readonly (infer Row)[] } | { works: readonly (infer Row)[] }
  ? Row
  : never

export interface Pages<Page, Row = RowOf<Page>> extends Load<readonly Page[]> {
  /** What all pages hold, each once. */
  rows: readonly Row[]
  /** They are all there are, as far as the last reading tells. */
  complete: boolean
  /** Reads the next page; null behind the last one, while the viewer waits for a read and after a failure. */
  more: (() => void) | null
  /** Reads the list anew from its first page alone. */
  restart(): Promise<void>
  /** The next page while it is read or has failed; `reload` asks for it again. */
  next: Pick<Load<unknown>, 'loading' | 'error' | 'reload'> & {
    /** The service has refused it to this viewer, or no longer has it. */
    refused: boolean
  }
}

interface PagesOptions {
  /** What was read of it at other addresses stays until these have answered. */
  subject?: string
  /** Each opening reads a list of its own, whose pages stay as they came: it must not change under the viewer. */
  fixed?: boolean
}

type AnyRow = Readonly<{ id: string }>
/** The catalog has a name of its own for what its pages hold. */
interface AnyPage {
  items?: readonly AnyRow[]
  works?: readonly AnyRow[]
  nextOffset?: number | null
  nextCursor?: string | null
}

const FIXED = { staleTime: 'static', gcTime: 0 } as const
const FIRST: readonly Start[] = [0]
const NO_ROWS: readonly AnyRow[] = []

/** What is read of the pages. It stays the same while they are only read again. */
function together(reads: readonly QueryObserverResult<AnyPage>[]) {
  const last = reads.at(-1)
  const next = reads.length > 1 && last?.data === undefined ? last : undefined
  const open = next ? reads.slice(0, -1) : reads
  const pages = open.flatMap(({ data }) => data ?? [])
  return {
    pages,
    rows: newestRecords(pages.flatMap(page => page.items ?? page.works ?? [])),
    isRefused: isInaccessible(open[0]?.error),
    state: {
      error: open.find(({ error }) => error)?.error ?? null,
      isFetching: open.some(({ isFetching }) => isFetching),
      isPending: open[0]?.isPending ?? true,
      dataUpdatedAt: open[0]?.dataUpdatedAt ?? 0,
    },
    next: next && { error: next.error, isFetching: next.isFetching },
    refetches: reads.map(({ refetch }) => refetch),
  }
}

/**
 * A list that grows page by page, as in `usePages<'blockedUsers'>(start => `/api/beta/blocks?offset=${start}`)`.
 * It begins at 0, also where the service goes on by cursors.
 */
export function usePages<Id extends ReadId = never>(
  addressOf: ((start: StartOf<AnswerOf<Id>>) => AddressOf<Id>) | null,
  options?: PagesOptions,
): Pages<AnswerOf<Id>>
export function usePages(
  addressOf: ((start: Start) => string) | null,
  { subject, fixed = false }: PagesOptions = {},
): Pages<AnyPage, AnyRow> {
  const { viewer, locale, ready } = useVorda()
  const actor = viewer?.id ?? null
  const address = addressOf?.(0)
  const list = [subject ?? address, actor, locale].join(' ')
  const [opened, setOpened] = useState({ list, starts: FIRST })
  const starts = opened.list === list ? opened.starts : FIRST

  const opening = useId()
  const ownKey = fixed ? opening : ''
  const queryKeys = starts.map(start => pageKey(addressOf?.(start) ?? '', actor, locale, ownKey))
  const standIns = useKeepPreviousData(queryKeys, subject)
  const queries = queryKeys.map((queryKey, at) => ({
    ...loadOptions(api<AnyPage>, queryKey[3], actor, locale, ready),
    ...standIns[at],
    ...(fixed && FIXED),
    queryKey,
    /** Without a connection it says so, and the viewer can go on reading what is there. */
    networkMode: 'always' as const,
  }))
  const { pages, rows, isRefused, state, next, refetches } = useQueries(
    { queries, combine: together },
    loadClient,
  )

  const errorText = (failure: unknown) => errorMessage(failure, locale)
  const isRead = Boolean(address) && ready
  const { reloading, reload } = useReload(() => Promise.all(refetches.map(refetch => refetch())), isRead)
  const view = loadView({ ...state, data: pages[0] }, address, ready, reloading, errorText)
  const data = isRead && pages.length > 0 && !isRefused ? pages : null

  const end = pages.at(-1)
  const start = end?.nextOffset ?? end?.nextCursor ?? null
  const rests = data !== null && !view.loading && !view.error && !next
  return {
    ...view,
    data,
    reload,
    restart: async () => {
      setOpened({ list, starts: FIRST })
      await refetches[0]?.()
    },
    rows: data ? rows : NO_ROWS,
    complete: rests && start === null,
    more: rests && start !== null ? () => setOpened({ list, starts: [...starts, start] }) : null,
    next: {
      loading: next?.isFetching ?? false,
      error: next?.error && !next.isFetching ? errorText(next.error) : null,
      refused: !next?.isFetching && isInaccessible(next?.error),
      reload: async () => void (await refetches.at(-1)?.()),
    },
  }
}
