import { usePages } from '@/client/usePages'
import type { AddressOf } from '@/contract/endpoints'
import { mergeCommentPages, nextCommentOffset } from '@/rules/comments/commentPages'

type CommentsId = 'episodeComments' | 'clipComments' | 'postComments'

/**
 * A list of comments that grows page by page. Pages of another `scope` never show; while only the address changes, as
 * with a spoiler that is uncovered, those on show stay.
 */
export function useCommentPages(pathOf: (offset: number) => AddressOf<CommentsId>, scope: string) {
  const pages = usePages<CommentsId>(pathOf, { subject: scope })
  const { data, more, next, reload } = pages
  const failed = next.error !== null
  const ended = nextCommentOffset(data?.at(-1), data?.length ?? 0) === null
  return {
    /** The first page. */
    state: { ...pages, data: data?.[0] ?? null },
    items: mergeCommentPages((data ?? []).map(page => page.items)),
    loading: next.loading,
    failed,
    /** Null while there is nothing to read or a read is under way. */
    loadMore: ended ? null : failed ? () => void next.reload() : more,
    refresh: reload,
  }
}
