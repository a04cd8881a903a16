import { useDeferredValue, useState } from 'react'
import { useLoad } from '@/client/useLoad'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { usePageParams } from '@/design/navigation/usePageParams'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { countWithPosted, rowsWithPosted } from '@/rules/comments/postedComments'
import { useCommentTranslationController } from '../useCommentTranslationController'
import { useNewPosted, usePosted } from './PostedComments'
import { useReveals } from './useReveals'
import { useStableFunction } from './useStableFunction'

/** What is read of a thread, with what the viewer has written there since it was opened. */
export function useThread(thread: CommentThreadRef) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const base = commentThreadPath(thread)
  const [sort, setSort] = useState<'TOP' | 'NEWEST'>('TOP')
  const { revealIds, reveal: uncover, failureOf } = useReveals()

  const pages = usePages<'episodeComments' | 'clipComments' | 'postComments'>(
    start =>
      `${base}/comments?limit=20&offset=${start}&sort=${sort}${revealIds && `&revealIds=${revealIds}`}`,
    { subject: `${base} ${sort}` },
  )
  const page = pages.data?.[0] ?? null
  const linkedId = usePageParams().params.comment
  const linked = useLoad<CommunityComment>(
    linkedId && `/api/beta/comments/${encodeURIComponent(linkedId)}${revealIds && `?revealIds=${revealIds}`}`,
    viewerId,
    linkedId ?? undefined,
  )

  /** While another order loads, what stands around the list goes by the page before. */
  const identity = [base, viewerId, locale].join('|')
  const [last, setLast] = useState({ identity, page })
  const latest = page ?? (last.identity === identity ? last.page : null)
  if (last.identity !== identity || last.page !== latest) setLast({ identity, page: latest })

  const posted = useNewPosted()
  const since = usePosted(posted, pages.rows)
  const rows = rowsWithPosted(since, null, pages.rows)
  /** A further page is drawn bit by bit, while the list goes on scrolling. */
  const drawn = useDeferredValue(rows.length)
  const total = latest && countWithPosted(latest.total, since, null)

  return {
    thread,
    base,
    sort,
    setSort,
    /** For the state of the first page and of the next. */
    pages,
    arrived: page !== null,
    failed: page === null && pages.error !== null,
    rows: rows.slice(0, drawn),
    more: drawn < rows.length ? null : pages.more,
    /** As the service last counted them, and with those written since. */
    counted: latest?.total ?? 0,
    total,
    hasComments: !pages.error && ((total ?? 0) > 0 || rows.length > 0),
    /** Null until it is known. */
    writable: page && page.writeAccess !== 'PURCHASE_REQUIRED',
    translation: useCommentTranslationController(latest?.translationSettings),
    /** The comment that a link points at. */
    linked,
    posted,
    find: (id: string | null) => rows.find(comment => comment.id === id),
    refresh: useStableFunction(pages.reload),
    reveal: useStableFunction((id: string) =>
      uncover(id, async () => void (await Promise.all([pages.reload(), linked.reload()]))),
    ),
    revealError: failureOf,
  }
}

export type Thread = ReturnType<typeof useThread>
