import type { InfiniteData, Query, QueryClient, QueryKey } from '@tanstack/react-query'

/** What the cache holds of a list: the pages that were opened, and where each of them begins. */
export type OpenPages<Page = unknown> = InfiniteData<Page>

const isOpenPages = (data: unknown): data is OpenPages =>
  typeof data === 'object' && data !== null && 'pages' in data && 'pageParams' in data

/** The answers that an entry holds: those of all pages of a list, or its only one. */
export const answersOf = (data: unknown): readonly unknown[] => (isOpenPages(data) ? data.pages : [data])

/** Changes each of them; a page for which nothing comes back stays as it is. */
export const changeAnswers = (data: unknown, change: (answer: unknown) => unknown): unknown =>
  isOpenPages(data) ? { ...data, pages: data.pages.map(page => change(page) ?? page) } : change(data)

type State = Query['state']

const readsOn = ({ fetchMeta }: State) => fetchMeta?.fetchMore !== undefined

/** Only the page after the last one did not come, which says nothing about those before it. */
export const lacksOnlyNext = (state: State): boolean => state.status === 'error' && readsOn(state)

/** Leaves a list that nobody shows with its first page: who opens it again begins there. */
export function foldPages(client: QueryClient, queryKey: QueryKey) {
  const query = client.getQueryCache().find<OpenPages>({ queryKey })
  const pages = query?.state.data
  if (!pages || query.getObserversCount() > 0) return
  const first = { pages: pages.pages.slice(0, 1), pageParams: pages.pageParams.slice(0, 1) }
  /** A mark may have come with the failure of the next page or before it; in doubt the page counts as old. */
  query.setData(first, { manual: true, updatedAt: query.state.isInvalidated ? 0 : query.state.dataUpdatedAt })
}

/** Reads the page after the last one. */
export async function readOn(client: QueryClient, queryKey: QueryKey): Promise<void> {
  const query = client.getQueryCache().find<OpenPages>({ queryKey })
  if (!query) return
  /** The open pages are being read again, and may tell of another place where the next one begins. */
  while (query.promise && !readsOn(query.state)) await query.promise.catch(() => {})

  const { data, status, fetchStatus, isInvalidated } = query.state
  const failed = status === 'error' && !lacksOnlyNext(query.state)
  if (!data || failed || fetchStatus !== 'idle' || query.getObserversCount() === 0) return
  const meta = { fetchMore: { direction: 'forward' as const } }
  await query.fetch(undefined, { meta }).catch(() => {}) // the entry holds the failure
  /** A write had the open pages read again instead. */
  if (!readsOn(query.state)) return readOn(client, queryKey)
  /** The new page does not make those before it any newer. */
  if (isInvalidated) query.invalidate()
}
