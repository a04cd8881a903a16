import { useEffect, useState, useSyncExternalStore } from 'react'
import { updateCachedData } from '@/client/load/updateCachedData'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommentPage, CommunityComment } from '@/contract/comments'
import { createFormStore, formKey } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { screenReader } from '@/platform/screenReader'
import { mergeCommentPages } from '@/rules/comments/commentPages'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { commentWords } from '@/rules/comments/commentWords'
import { countPostedComment } from '@/rules/comments/postedComments'
import { createStore } from '@/rules/createStore'
import { createCommentSender, EMPTY_COMMENT_DRAFT, type CommentDraft } from './createCommentSender'

/**
 * Keeps the state of each thread's comment field. `source` contains the comments that the viewer has posted
 * since the comments were opened.
 */
const forms = createFormStore<readonly CommunityComment[], CommentDraft, CommunityComment>(
  () => EMPTY_COMMENT_DRAFT,
)

const NONE: readonly CommunityComment[] = []

/**
 * The viewer's latest change to a comment. Lists subscribe to this store to update their copy of the comment.
 */
export const latestCommentChange = createStore<Partial<CommunityComment>>({})

/**
 * Returns the state of a thread's comment field. `value` is the text being written, `sending` is true during
 * the request. Afterwards the comment is in `source` and the field is empty, or `failure` has the error.
 */
export function useCommentFormStore(thread: CommentThreadRef) {
  const { viewer } = useVorda()
  // Another viewer or thread gets a newly mounted list, so the form never has to be replaced here.
  const [form] = useState(() => forms.find(formKey(viewer?.id, `${thread.kind} ${thread.id}`), NONE))
  useEffect(() => {
    const unsubscribe = latestCommentChange.subscribe(() => {
      const { source: postedComments } = form.get()
      const latestChange = latestCommentChange.get()
      // Updates the comment in `source`. A deleted one stays there, marked as deleted, so that it keeps its
      // place at the top until the list is refetched.
      if (postedComments.some(({ id }) => id === latestChange.id))
        form.follow(
          postedComments.map(comment =>
            comment.id === latestChange.id ? { ...comment, ...latestChange } : comment,
          ),
        )
    })
    return () => {
      unsubscribe()
      // Removes the posted comments. When the list is opened again, the service returns them.
      form.follow(NONE)
    }
  }, [form])
  return form
}

export type CommentFormStore = ReturnType<typeof useCommentFormStore>

/** Returns one value of the comment field's state, so that a list doesn't render again at each keystroke. */
export const useCommentFormValue = <Value>(
  form: CommentFormStore,
  selector: (state: ReturnType<CommentFormStore['get']>) => Value,
) => useSyncExternalStore(form.subscribe, () => selector(form.get()))

/** Returns the state and actions of the comment field. The surrounding list uses the same `store`. */
export function useCommentForm(viewerId: string, thread: CommentThreadRef, store: CommentFormStore) {
  const say = useWords(commentWords)
  const sender = createCommentSender(viewerId, thread)
  const hasText = useCommentFormValue(store, state => state.value.body !== '')
  const form = useSavedForm(
    // Uses the state that the list has created, instead of creating another one.
    { find: () => store },
    {
      name: sender.draftId,
      source: store.get().source,
      isNew: true,
      // Signing out asks about an unsent comment only if it has text.
      open: hasText,
      draft: { id: sender.draftId, restore: sender.restore },
    },
  )

  function onPosted(comment: CommunityComment, sentDraft: CommentDraft) {
    const listPattern = new RegExp(`^${commentThreadPath(thread)}/comments\\?`)
    updateCachedData(listPattern, page => countPostedComment(page as CommentPage, comment))
    const { source, value } = form.get()
    // Adds the comment to `source`, which also empties the field.
    form.show(mergeCommentPages([source, [comment]]))
    // If the viewer pressed "Reply" during the request, the next comment becomes that reply.
    if (value !== sentDraft) form.change(before => ({ ...before, parent: value.parent }))
    screenReader.announce(say('posted'))
  }
  return {
    ...form,
    change(patch: Partial<CommentDraft>) {
      if (patch.body === '') void sender.deleteKeys()
      form.change(before => ({ ...before, ...patch }))
    },
    post() {
      const { value: sentDraft } = form
      void form.run(async () => {
        const comment = await sender.post(sentDraft).catch((failure: unknown) => {
          // The comment may have been saved although the request failed. A retry must send the same value, so
          // a "Reply" that was pressed during the request is undone.
          if (form.get().value !== sentDraft) form.change(() => sentDraft)
          throw failure
        })
        onPosted(comment, sentDraft)
        await sender.settle()
      })
    },
  }
}
