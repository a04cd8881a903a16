import { usePages } from '@/client/usePages'
import type { AddressOf, AnswerOf } from '@/contract/endpoints'

/** The lists of the collection. */
type ListId = 'libraryPage' | 'libraryActivity' | 'purchasedPosts'

export interface Paged<Row> {
  rows: readonly Row[]
  loading: boolean
  error: string | null
  /** Where the next page begins; null behind the last one, and while a page is on its way. */
  nextOffset: number | null
  /** The last page has arrived, and nothing is read. */
  settled: boolean
  reload: () => Promise<void>
  more: () => void
}

/** They are all there are. */
export const isComplete = ({ settled, error, nextOffset }: Paged<unknown>) =>
  settled && error === null && nextOffset === null

/** Nothing of it has been read yet. */
export const isInitialLoad = ({ rows, loading }: Paged<unknown>) => loading && rows.length === 0

/**
 * One list of the viewer's own, read at its address without the part that names a page. A page that is refused takes the
 * others with it: the list may be somebody else's by now.
 */
export function usePaged<Id extends ListId>(path: AddressOf<Id> | null): Paged<AnswerOf<Id>['items'][number]>
export function usePaged(path: AddressOf<ListId> | null): Paged<unknown> {
  const paged = (start: number) =>
    /** The contract's addresses take any query, which their type can't tell of a path that may have one. */
    `${path}${path?.includes('?') ? '&' : '?'}offset=${start}&limit=20` as AddressOf<ListId>
  const { data, rows, error, loading, reload, restart, more, next } = usePages<ListId>(path && paged)
  const reads = loading || next.loading
  return {
    rows: next.refused ? [] : rows,
    loading: reads,
    error: error ?? next.error,
    nextOffset: next.loading || next.error ? null : (data?.at(-1)?.nextOffset ?? null),
    settled: data !== null && !reads,
    reload: !next.error ? reload : next.refused ? restart : next.reload,
    more: () => more?.(),
  }
}
