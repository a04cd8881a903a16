import { useDeferredValue, useState } from 'react'
import { useRead } from '@/client/useRead'
import { useCommentAndThanksParams } from '@/design/navigation/useCommentAndThanksParams'
import { COMMENT_PAGE } from '@/rules/comments/commentPages'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { rowsWithPostedComments } from '@/rules/comments/postedComments'
import type { CommentChannel } from '../CommentChannel'
import { useCommentTranslationController } from '../useCommentTranslationController'
import { useCommentFormStore, useCommentFormValue } from './composer/useCommentForm'
import { useCommentPages } from './useCommentPages'
import { useRevealedSpoilers } from './useRevealedSpoilers'
import { useStableFunction } from './useStableFunction'
import { useCommentReply } from './useCommentReply'

/** Loads the comment that a link opens, and the comment that it replies to, if there is one. */
function useLinkedComment(revealIds: string) {
  const linkedId = useCommentAndThanksParams().params.comment
  const linked = useRead<'communityComment'>(
    linkedId
      ? `/api/beta/comments/${encodeURIComponent(linkedId)}${revealIds && `?revealIds=${revealIds}`}`
      : null,
    // Keeps the comment visible while the address changes to reveal a spoiler.
    linkedId,
  )
  const parentId = linked.data?.parentId
  const linkedParent = useRead<'communityComment'>(
    parentId ? `/api/beta/comments/${encodeURIComponent(parentId)}` : null,
  ).data
  return { linked, linkedParent }
}

/**
 * Loads the comments of a thread. Also returns the state of the field in which the viewer writes a comment.
 */
export function useCommentThread(
  thread: CommentThreadRef,
  creator: CommentChannel | undefined,
  onSeek?: (seconds: number) => void,
) {
  const threadBase = commentThreadPath(thread)
  const [sort, setSort] = useState<'TOP' | 'NEWEST'>('TOP')
  const { revealIds, reveal: revealSpoiler, revealStateOf } = useRevealedSpoilers()

  const pages = useCommentPages(
    offset =>
      `${threadBase}/comments?limit=${COMMENT_PAGE}&offset=${offset}&sort=${sort}${revealIds && `&revealIds=${revealIds}`}`,
    `${threadBase} ${sort}`,
  )
  const { state, items, refresh, loadMore } = pages
  const page = state.data
  const { linked, linkedParent } = useLinkedComment(revealIds)

  // The last response for this thread. While another sort order loads, the number of comments and the
  // translation settings are taken from it.
  const [latestPage, setLatestPage] = useState(page)
  if (page && page !== latestPage) setLatestPage(page)
  const total = latestPage?.total ?? null

  const form = useCommentFormStore(thread)
  const postedComments = useCommentFormValue(form, formState => formState.source)
  const rows = rowsWithPostedComments(postedComments, null, items)
  // The first page renders at once. Further pages are deferred, so that the list scrolls smoothly.
  const renderedCount = Math.max(useDeferredValue(rows.length), Math.min(rows.length, COMMENT_PAGE))

  const writable = page && page.writeAccess !== 'PURCHASE_REQUIRED'
  const findComment = (id: string | null) =>
    [...rows, linked.data, linkedParent].find(comment => comment?.id === id) ?? null
  const replyState = useCommentReply({ form, writable, findComment })

  const seek = useStableFunction((seconds: number) => onSeek?.(seconds))
  const commentProps = {
    threadBase,
    creator,
    onSeek: onSeek && seek,
    refresh: useStableFunction(refresh),
    reveal: useStableFunction((id: string) =>
      revealSpoiler(id, async () => void (await Promise.all([refresh(), linked.reload()]))),
    ),
  }
  return {
    thread,
    commentProps,
    /** Comments and replies that the viewer has posted since the list was opened. */
    postedComments,
    sort,
    setSort,
    pages,
    hasLoaded: page !== null,
    failed: page === null && state.error !== null,
    rows: rows.slice(0, renderedCount),
    /** Loads the next page at the end of the list. After an error, only the retry button does. */
    more: renderedCount < rows.length || pages.failed ? null : loadMore,
    total,
    hasComments: !state.error && ((total ?? 0) > 0 || rows.length > 0),
    /** False when commenting requires a purchase. Null until the first page of a sort order has loaded. */
    writable,
    translation: useCommentTranslationController(latestPage?.translationSettings),
    /** The comment that a link opens. */
    linked,
    linkedParent,
    form,
    ...replyState,
    revealStateOf,
  }
}

export type CommentThreadState = ReturnType<typeof useCommentThread>
