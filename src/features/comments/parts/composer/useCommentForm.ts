import { useEffect, useState, useSyncExternalStore } from 'react'
import { patchReads } from '@/client/load/patchReads'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommentPage, CommunityComment } from '@/contract/comments'
import { createForms, formKey } from '@/design/forms/createForms'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { screenReader } from '@/platform/screenReader'
import { mergeCommentPages } from '@/rules/comments/commentPages'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { commentWords } from '@/rules/comments/commentWords'
import { countPosted } from '@/rules/comments/postedComments'
import { createStore } from '@/rules/createStore'
import { createPosting, EMPTY_DRAFT, type CommentDraft } from './createPosting'

/** What is written to each thread. The source is what has been posted there since its list was opened. */
const forms = createForms<readonly CommunityComment[], CommentDraft, CommunityComment>(() => EMPTY_DRAFT)

const NONE: readonly CommunityComment[] = []

/** What the viewer has last changed of a comment, in whichever list they found it. */
export const changedComment = createStore<Partial<CommunityComment>>({})

/**
 * A comment on its way: it is written and kept on the phone (`value`), then it is sent (`sending`). In the end it is
 * among those that were posted (`source`) and the field is empty, or it is written on and a `failure` says why.
 */
export function useCommentFormStore(thread: CommentThreadRef) {
  const { viewer } = useVorda()
  const [form] = useState(() => forms.find(formKey(viewer?.id, `${thread.kind} ${thread.id}`), NONE))
  useEffect(() => {
    const stop = changedComment.subscribe(() => {
      const { source: posted } = form.get()
      const changed = changedComment.get()
      /** A deleted one is marked, not taken out: for as long as the list still has it, it stays at the top. */
      if (posted.some(({ id }) => id === changed.id))
        form.follow(posted.map(one => (one.id === changed.id ? { ...one, ...changed } : one)))
    })
    return () => {
      stop()
      form.follow(NONE)
    }
  }, [form])
  return form
}

export type CommentFormStore = ReturnType<typeof useCommentFormStore>

/** Follows one thing about it: no list is drawn anew for each letter. */
export const useCommentFormValue = <Told>(
  form: CommentFormStore,
  tell: (now: ReturnType<CommentFormStore['get']>) => Told,
) => useSyncExternalStore(form.subscribe, () => tell(form.get()))

/** All of it, for the field where it is written. The list around has `found` it already. */
export function useCommentForm(viewerId: string, thread: CommentThreadRef, found: CommentFormStore) {
  const words = useWords(commentWords)
  const posting = createPosting(viewerId, thread)
  const isWritten = useCommentFormValue(found, now => now.value.body !== '')
  const form = useSavedForm(
    { find: () => found },
    {
      name: posting.draftId,
      source: found.get().source,
      isNew: true,
      open: isWritten,
      draft: { id: posting.draftId, restore: posting.restore },
    },
  )

  function onPosted(comment: CommunityComment, sent: CommentDraft) {
    const reads = new RegExp(`^${commentThreadPath(thread)}/comments\\?`)
    patchReads(reads, page => countPosted(page as CommentPage, comment))
    const { source, value } = form.get()
    form.show(mergeCommentPages([source, [comment]]))
    /** Whoever has pressed "Reply" meanwhile answers that one next. */
    if (value !== sent) form.change(before => ({ ...before, parent: value.parent }))
    screenReader.announce(words('posted'))
  }
  return {
    ...form,
    change(patch: Partial<CommentDraft>) {
      if (patch.body === '') void posting.beginAnew()
      form.change(before => ({ ...before, ...patch }))
    },
    post() {
      const { value: sent } = form
      void form.run(async () => {
        const comment = await posting.post(sent).catch((failure: unknown) => {
          /** It may have been taken, and stays the same comment whoever is to be answered next. */
          if (form.get().value !== sent) form.change(() => sent)
          throw failure
        })
        onPosted(comment, sent)
        await posting.settle()
      })
    },
  }
}
