import { usePages } from '@/client/usePages'
import type { PathOf, AnswerOf } from '@/contract/endpoints'

/** The requests that return one list of the library. */
type ListId = 'libraryPage' | 'libraryActivity' | 'purchasedPosts'

export interface PagedList<Row> {
  rows: readonly Row[]
  loading: boolean
  error: string | null
  /** Where the next page starts; null after the last page, while the next page loads and after it failed. */
  nextOffset: number | null
  /** True when the list has loaded and no request is running. */
  settled: boolean
  reload: () => Promise<void>
  more: () => void
}

export const isFullyLoaded = ({ settled, error, nextOffset }: PagedList<unknown>) =>
  settled && error === null && nextOffset === null

export const isFirstPageLoading = ({ rows, loading }: PagedList<unknown>) => loading && rows.length === 0

/**
 * Loads one of the viewer's own lists page by page. Pass `path` without `offset` and `limit`. If the service
 * refuses a page, all rows are hidden, because another viewer may be signed in by now.
 */
export function usePaged<Id extends ListId>(path: PathOf<Id> | null): PagedList<AnswerOf<Id>['items'][number]>
export function usePaged(path: PathOf<ListId> | null): PagedList<unknown> {
  const pagePath = (start: number) =>
    // The cast is needed because TypeScript can't check the query that is added to `path`.
    `${path}${path?.includes('?') ? '&' : '?'}offset=${start}&limit=20` as PathOf<ListId>
  const { data, rows, error, loading, reload, restart, more, next } = usePages<ListId>(path && pagePath)
  const isAnyPageLoading = loading || next.loading
  const retryNextPage = next.refused ? restart : next.reload
  return {
    rows: next.refused ? [] : rows,
    loading: isAnyPageLoading,
    error: error ?? next.error,
    /** Null hides the button for more rows. */
    nextOffset: next.loading || next.error ? null : (data?.at(-1)?.nextOffset ?? null),
    settled: data !== null && !isAnyPageLoading,
    reload: next.error ? retryNextPage : reload,
    more: () => more?.(),
  }
}
