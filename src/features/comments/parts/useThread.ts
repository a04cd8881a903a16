import { useDeferredValue, useState } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { usePageParams } from '@/design/navigation/usePageParams'
import { COMMENT_PAGE } from '@/rules/comments/commentPages'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { countWithPosted, rowsWithPosted } from '@/rules/comments/postedComments'
import { useCommentTranslationController } from '../useCommentTranslationController'
import { useNewPosted, usePosted } from './PostedComments'
import { useCommentPages } from './useCommentPages'
import { useReveals } from './useReveals'
import { useStableFunction } from './useStableFunction'

/** What is read of a thread, with what the viewer has written there since it was opened. */
export function useThread(thread: CommentThreadRef) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const base = commentThreadPath(thread)
  const [sort, setSort] = useState<'TOP' | 'NEWEST'>('TOP')
  const { revealIds, reveal: uncover, failureOf } = useReveals()

  const pages = useCommentPages(
    offset =>
      `${base}/comments?limit=${COMMENT_PAGE}&offset=${offset}&sort=${sort}${revealIds && `&revealIds=${revealIds}`}`,
    `${base} ${sort}`,
  )
  const { state, items, refresh, loadMore } = pages
  const page = state.data
  const linkedId = usePageParams().params.comment
  const linked = useRead<'communityComment'>(
    linkedId
      ? `/api/beta/comments/${encodeURIComponent(linkedId)}${revealIds && `?revealIds=${revealIds}`}`
      : null,
    linkedId,
  )
  /** What the linked comment answers, where it is a reply. */
  const answeredId = linked.data?.parentId
  const answered = useRead<'communityComment'>(
    answeredId ? `/api/beta/comments/${encodeURIComponent(answeredId)}` : null,
  ).data

  /** While another order loads, what stands around the list goes by the page before. */
  const identity = [base, viewerId, locale].join('|')
  const [last, setLast] = useState({ identity, page })
  const latest = page ?? (last.identity === identity ? last.page : null)
  if (last.identity !== identity || last.page !== latest) setLast({ identity, page: latest })

  const posted = useNewPosted()
  const since = usePosted(posted, items)
  const rows = rowsWithPosted(since, null, items, pages.complete)
  /** The first page is drawn at once, a further one bit by bit, while the list goes on scrolling. */
  const drawn = Math.max(useDeferredValue(rows.length), Math.min(rows.length, COMMENT_PAGE))
  const total = latest && countWithPosted(latest.total, since, null)

  return {
    thread,
    base,
    sort,
    setSort,
    pages,
    arrived: page !== null,
    failed: page === null && state.error !== null,
    rows: rows.slice(0, drawn),
    more: drawn < rows.length || pages.failed ? null : loadMore,
    /** As the service last counted them, and with those written since. */
    counted: latest?.total ?? 0,
    total,
    hasComments: !state.error && ((total ?? 0) > 0 || rows.length > 0),
    /** Null until it is known. */
    writable: page && page.writeAccess !== 'PURCHASE_REQUIRED',
    translation: useCommentTranslationController(latest?.translationSettings),
    /** The comment that a link points at. */
    linked,
    answered,
    posted,
    find: (id: string | null) => [...rows, linked.data, answered].find(comment => comment?.id === id) ?? null,
    refresh: useStableFunction(refresh),
    reveal: useStableFunction((id: string) =>
      uncover(id, async () => void (await Promise.all([refresh(), linked.reload()]))),
    ),
    revealError: failureOf,
  }
}

export type Thread = ReturnType<typeof useThread>
