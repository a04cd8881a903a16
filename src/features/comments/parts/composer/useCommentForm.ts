import { useEffect, useEffectEvent } from 'react'
import type { CommunityComment } from '@/contract/comments'
import { createForms } from '@/design/forms/createForms'
import { useSavedForm } from '@/design/forms/useSavedForm'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { createPosting, EMPTY_DRAFT, type CommentDraft, type Posted } from './createPosting'

export interface PendingComment {
  body: string
  parentId: string | null
}

/** What is written to each thread. The source is what was posted there last. */
const comments = createForms<Posted | null, CommentDraft, CommunityComment>(() => EMPTY_DRAFT)

export interface CommentPlace {
  viewerId: string
  thread: CommentThreadRef
  /** The comment that is replied to. */
  parentId: string | null
  /** `again` tells that the service may have counted the comment before. */
  onPosted: (comment: CommunityComment, again: boolean) => void
  onSending: (pending: PendingComment | null) => void
  /** A draft names the comment that it replies to. */
  onRestoreParent: (parentId: string | null) => void
}

/** What one person writes to a thread, until it is posted. */
export function useCommentForm({ viewerId, thread, parentId, ...tell }: CommentPlace) {
  const posting = createPosting(viewerId, thread)
  /** The list around knows what is answered. */
  const written = (value: CommentDraft) => ({ ...value, parent: parentId })
  const form = useSavedForm(comments, {
    name: posting.draftId,
    source: null,
    isNew: true,
    draft: {
      id: posting.draftId,
      of: written,
      restore(stored) {
        const draft = posting.restore(stored)
        tell.onRestoreParent(draft.parent)
        return { ...draft, parent: null }
      },
    },
  })
  const { value, source, sending } = form

  const tellSending = useEffectEvent((isOnItsWay: boolean) =>
    tell.onSending(isOnItsWay ? { body: value.body, parentId } : null),
  )
  useEffect(() => {
    if (!sending) return undefined
    tellSending(true)
    return () => tellSending(false)
  }, [sending])

  /** Also whoever has closed the comments meanwhile and is back. */
  const tellPosted = useEffectEvent(({ comment, again }: Posted) => tell.onPosted(comment, again))
  const { follow } = form
  useEffect(() => {
    if (!source) return
    tellPosted(source)
    /** Once told, it is no news for whoever opens the comments again. */
    follow(null)
  }, [source, follow])

  return {
    ...form,
    change(patch: Partial<CommentDraft>) {
      if (patch.body === '') void posting.beginAnew()
      form.change(before => ({ ...before, ...patch }))
    },
    post: () =>
      void form.run(async () => {
        form.show(await posting.post(written(value)))
        await posting.settle()
      }),
  }
}
