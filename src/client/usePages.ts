import { useInfiniteQuery } from '@tanstack/react-query'
import { useId, useState } from 'react'
import type { AddressOf, AnswerOf, ReadId } from '@/contract/endpoints'
import { errorMessage } from '@/copy/errorMessage'
import { newestRecords } from '@/rules/newestRecords'
import { api } from './api'
import { loadClient } from './load/loadClient'
import { isRefusal, loadView } from './load/loadView'
import { foldPages, readOn, type OpenPages } from './load/openPages'
import { pagesOptions, type PageEnd, type PageStart } from './load/pagesOptions'
import { useStandIn } from './load/useStandIn'
import { useReload, type Load } from './useRead'
import { useVorda } from './useVorda'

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
type AnyPage = PageEnd & { items?: readonly AnyRow[]; works?: readonly AnyRow[] }

const FIXED = { staleTime: 'static', gcTime: 0 } as const
const NO_ROWS: readonly AnyRow[] = []
/** They stay the same while the pages are only read again. */
const withRows = ({ pages }: OpenPages<AnyPage>) => ({
  pages,
  rows: newestRecords(pages.flatMap(page => page.items ?? page.works ?? [])),
})

/**
 * A list that grows page by page, as in `usePages<'blockedUsers'>(start => `/api/beta/blocks?offset=${start}`)`.
 * It begins at 0, also where the service goes on by cursors. What outdates one page has all of them read again.
 */
export function usePages<Id extends ReadId = never>(
  addressOf: ((start: StartOf<AnswerOf<Id>>) => AddressOf<Id>) | null,
  options?: PagesOptions,
): Pages<AnswerOf<Id>>
export function usePages(
  addressOf: ((start: PageStart) => string) | null,
  { subject, fixed = false }: PagesOptions = {},
): Pages<AnyPage, AnyRow> {
  const { viewer, locale, ready } = useVorda()
  const options = pagesOptions(api<AnyPage>, addressOf, viewer?.id ?? null, locale, ready)
  const { enabled } = options
  const opening = useId()
  const queryKey = fixed ? [...options.queryKey, opening] : options.queryKey
  useState(() => foldPages(loadClient, queryKey))

  const standIn = useStandIn(queryKey, subject)
  const read = useInfiniteQuery(
    { ...options, ...standIn, ...(fixed && FIXED), queryKey, select: withRows },
    loadClient,
  )

  const { data, error, isFetching, isPending, dataUpdatedAt, hasNextPage } = read
  const lacksNext = read.isFetchNextPageError
  const { reloading, reload } = useReload(read.refetch, enabled)
  const errorText = (failure: unknown) => errorMessage(failure, locale)
  const view = loadView(
    { data: data?.pages, error: lacksNext ? null : error, isFetching, isPending, dataUpdatedAt },
    options.queryKey[3],
    ready,
    reloading,
    errorText,
  )
  const onward = useReload(() => readOn(loadClient, queryKey), enabled)
  const loading = onward.reloading || read.isFetchingNextPage
  const rests = !view.loading && !view.error && !loading && !lacksNext
  const canReadOn = view.data !== null && hasNextPage && rests
  return {
    ...view,
    reload,
    rows: (view.data && data?.rows) ?? NO_ROWS,
    complete: view.data !== null && !view.loading && !view.error && !hasNextPage,
    more: canReadOn ? () => void onward.reload() : null,
    next: {
      loading,
      error: lacksNext && !loading ? errorText(error) : null,
      refused: lacksNext && !loading && isRefusal(error),
      reload: onward.reload,
    },
  }
}
