import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import { api } from '@/client/api'
import { createFurtherPages } from '@/client/createFurtherPages'
import { useLoad } from '@/client/useLoad'
import type { CommentPage } from '@/contract/comments'
import { mergeCommentPages, nextCommentOffset } from '@/rules/comments/commentPages'

/**
 * A list of comments: a cached first page and further ones on demand. Pages of another `scope` never show; when only
 * `trigger` changes, those on show stay until they have been read again.
 */
export function useCommentPages(
  pathOf: (offset: number) => string,
  scope: string,
  trigger: string,
  viewerId: string | null,
) {
  const first = useLoad<CommentPage>(pathOf(0), viewerId)
  const [last, setLast] = useState<{ scope: string; page: CommentPage } | null>(null)
  if (first.data && first.data !== last?.page) setLast({ scope, page: first.data })
  const kept = first.loading && last?.scope === scope ? last.page : null
  const page = first.data ?? kept

  const [further] = useState(createFurtherPages<CommentPage>)
  const read = (offset: number, signal?: AbortSignal) =>
    api<CommentPage>(pathOf(offset), { expectedViewer: viewerId, signal })
  const state = useSyncExternalStore(further.subscribe, further.get)
  useEffect(() => further.enter(scope), [further, scope])
  const pages = state.kept.scope === scope ? state.kept.pages : []
  const status = state.status.scope === scope ? state.status : null

  const seen = useRef(trigger)
  const follow = useEffectEvent((now: string) => {
    if (now === seen.current) return
    seen.current = now
    void further.again(read)
  })
  useEffect(() => follow(trigger), [trigger])

  const next = nextCommentOffset(pages.at(-1)?.page ?? page, pages.length + 1)
  return {
    state: { ...first, data: page },
    items: mergeCommentPages([page?.items ?? [], ...pages.map(one => one.page.items)]),
    /** Where the next page begins, or null behind the last. */
    next,
    loading: status?.loading === true,
    failed: !!status?.failure,
    loadMore() {
      if (next !== null) void further.more(next, signal => read(next, signal))
    },
    async refresh() {
      await Promise.all([first.reload(), further.again(read)])
    },
  }
}
