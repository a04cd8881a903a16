import { useDeferredValue, useState } from 'react'
import { useRead } from '@/client/useRead'
import { usePageParams } from '@/design/navigation/usePageParams'
import { COMMENT_PAGE } from '@/rules/comments/commentPages'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { rowsWithPosted } from '@/rules/comments/postedComments'
import type { CommentChannel } from '../CommentChannel'
import { useCommentTranslationController } from '../useCommentTranslationController'
import { useCommentFormStore, useCommentFormValue } from './composer/useCommentForm'
import { useCommentPages } from './useCommentPages'
import { useReveals } from './useReveals'
import { useStableFunction } from './useStableFunction'
import { useWriting } from './useWriting'

/** What is read of a thread, and what the viewer writes there. */
export function useThread(
  thread: CommentThreadRef,
  creator: CommentChannel | undefined,
  onSeek?: (seconds: number) => void,
) {
  const base = commentThreadPath(thread)
  const [sort, setSort] = useState<'TOP' | 'NEWEST'>('TOP')
  const { revealIds, reveal: uncover, revealingOf } = useReveals()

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
  const parentId = linked.data?.parentId
  const linkedParent = useRead<'communityComment'>(
    parentId ? `/api/beta/comments/${encodeURIComponent(parentId)}` : null,
  ).data

  /** While another order loads, what stands around the list goes by the page before. */
  const [latest, setLatest] = useState(page)
  if (page && page !== latest) setLatest(page)
  const total = latest?.total ?? null

  const form = useCommentFormStore(thread)
  const posted = useCommentFormValue(form, now => now.source)
  const rows = rowsWithPosted(posted, null, items)
  /** The first page is drawn at once, a further one bit by bit, while the list goes on scrolling. */
  const drawn = Math.max(useDeferredValue(rows.length), Math.min(rows.length, COMMENT_PAGE))

  const writable = page && page.writeAccess !== 'PURCHASE_REQUIRED'
  const find = (id: string | null) =>
    [...rows, linked.data, linkedParent].find(comment => comment?.id === id) ?? null
  const writing = useWriting({ form, writable, find })

  const seek = useStableFunction((seconds: number) => onSeek?.(seconds))
  /** What each of its comments is given. */
  const shared = {
    threadBase: base,
    creator,
    onSeek: onSeek && seek,
    inserted: posted,
    refresh: useStableFunction(refresh),
    reveal: useStableFunction((id: string) =>
      uncover(id, async () => void (await Promise.all([refresh(), linked.reload()]))),
    ),
  }
  return {
    thread,
    shared,
    sort,
    setSort,
    pages,
    arrived: page !== null,
    failed: page === null && state.error !== null,
    rows: rows.slice(0, drawn),
    more: drawn < rows.length || pages.failed ? null : loadMore,
    total,
    hasComments: !state.error && ((total ?? 0) > 0 || rows.length > 0),
    /** Null until it is known. */
    writable,
    translation: useCommentTranslationController(latest?.translationSettings),
    /** The comment that a link points at. */
    linked,
    linkedParent,
    form,
    ...writing,
    revealingOf,
  }
}

export type Thread = ReturnType<typeof useThread>
