import type { QueryClient, QueryKey } from '@tanstack/react-query'
import { pagesKey } from './loadKey'
import { loadOptions, type ReadCall } from './loadOptions'
import { markFurtherPage } from './loadView'
import type { OpenPages } from './openPages'

/** Where a page begins: at a place in the list, or at the cursor that the page before it gave. */
export type PageStart = number | string

export interface PageEnd {
  nextOffset?: number | null
  nextCursor?: string | null
}

interface PageCall {
  client: QueryClient
  queryKey: QueryKey
  pageParam: unknown
  signal: AbortSignal
}

/** Puts the pages that have come in their places of a list, and leaves the others as they were. */
async function keepArrived({ client, queryKey }: PageCall, asked: ReadonlyMap<unknown, Promise<unknown>>) {
  const arrived = new Map<unknown, unknown>()
  const keep = ([start, page]: [unknown, Promise<unknown>]) => page.then(found => arrived.set(start, found))
  await Promise.allSettled([...asked].map(keep))
  const updatedAt = client.getQueryState(queryKey)?.dataUpdatedAt
  client.setQueryData<OpenPages>(
    queryKey,
    open => open && { ...open, pages: open.pages.map((old, at) => arrived.get(open.pageParams[at]) ?? old) },
    { updatedAt },
  )
}

/** Reads page after page. Where the open pages begin is known, so they are asked for together. */
function pageReader<Page>(call: (start: PageStart, signal: AbortSignal) => Promise<Page>) {
  const ahead = new Map<unknown, Promise<Page>>()
  async function read(start: PageStart, signal: AbortSignal) {
    try {
      return await call(start, signal)
    } catch (error) {
      if (start !== 0) markFurtherPage(error)
      throw error
    }
  }
  return async (asking: PageCall): Promise<Page> => {
    const { client, queryKey, pageParam, signal } = asking
    if (pageParam === 0) {
      ahead.clear()
      const open = client.getQueryData<OpenPages>(queryKey)?.pageParams ?? []
      for (const start of open.length > 1 ? open : []) {
        if (typeof start !== 'number') break
        const page = read(start, signal)
        page.catch(() => {}) // it fails where it is awaited
        ahead.set(start, page)
      }
    }
    const page = ahead.get(pageParam)
    if (!page) return read(pageParam as PageStart, signal)
    try {
      return await page
    } catch (error) {
      await keepArrived(asking, ahead)
      throw error
    }
  }
}

/** How the cache reads a list. */
export function pagesOptions<Page extends PageEnd>(
  call: ReadCall<Page>,
  addressOf: ((start: PageStart) => string) | null,
  expectedViewer: string | null,
  locale: string,
  ready: boolean,
) {
  const address = addressOf?.(0) ?? ''
  const { enabled, staleTime } = loadOptions(call, address, expectedViewer, locale, ready)
  return {
    queryKey: pagesKey(address, expectedViewer, locale),
    queryFn: pageReader((start, signal) => call(addressOf?.(start) ?? '', { expectedViewer, signal })),
    initialPageParam: 0 as PageStart,
    getNextPageParam: ({ nextOffset, nextCursor }: PageEnd) => nextOffset ?? nextCursor ?? null,
    enabled,
    staleTime,
    /** Without a connection it says so, and the viewer can go on reading what is there. */
    networkMode: 'always' as const,
  }
}
