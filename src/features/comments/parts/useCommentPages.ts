import { usePages } from '@/client/usePages'
import type { PathOf } from '@/contract/endpoints'
import { mergeCommentPages, nextCommentOffset } from '@/rules/comments/commentPages'

type CommentsId = 'episodeComments' | 'clipComments' | 'postComments'

/**
 * Loads a list of comments page by page. A new `scope` starts a new list. When only the path changes, for
 * example to reveal a spoiler, the old comments stay until the new ones have loaded.
 */
export function useCommentPages(pathOf: (offset: number) => PathOf<CommentsId>, scope: string) {
  const pages = usePages<CommentsId>(pathOf, { subject: scope })
  const { data, more, next, reload } = pages
  // Can become true after the next page has failed, when a refetched list is shorter than before.
  const allLoaded = nextCommentOffset(data?.at(-1), data?.length ?? 0) === null
  const failed = next.error !== null && !allLoaded
  return {
    /** The state of the list, with only the first page as `data`. */
    state: { ...pages, data: data?.[0] ?? null },
    items: mergeCommentPages((data ?? []).map(page => page.items)),
    loading: next.loading,
    failed,
    /**
     * Loads the next page, or tries again after an error. Null when there is no next page, or when it is
     * already loading.
     */
    loadMore: allLoaded ? null : failed ? () => void next.reload() : more,
    refresh: reload,
  }
}
