import { useState } from 'react'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import type { UseActionResult } from '@/design/pieces/useAction'
import { createCommentIdempotencyKeys } from '@/features/comments/createCommentIdempotencyKeys'
import { commentThreadOf, commentThreadPath } from '@/rules/comments/commentThreadPath'

interface Reply {
  body: string
  spoiler: boolean
}

const replies = createFormStore<null, Reply, CommunityComment>(() => ({ body: '', spoiler: false }))

interface ReplyOptions {
  comment: CommunityComment
  /** Reloads the list of comments. */
  reload: () => Promise<void>
  /** Runs the actions of this comment, one at a time. */
  run: UseActionResult['run']
}

/** The form for replying to a comment in the name of the channel. */
export function useChannelReply({ comment, reload, run }: ReplyOptions) {
  const { viewer } = useVorda()
  const ask = useAsk()
  // Discards an unsent reply without asking, because `CommunityScreen` asks once for all replies.
  const form = useSavedForm(replies, { name: comment.id, source: null, discardsOnClose: true })
  const { body, spoiler } = form.value
  const keys = createCommentIdempotencyKeys(viewer?.id ?? '', comment.id)
  // Opens by itself if a reply was typed before the session ended.
  const [open, setOpen] = useState(form.unsaved)

  async function post() {
    if (!viewer || !body.trim()) return
    const idempotencyKey = await keys.keyOf(`reply:${comment.id}:${spoiler}:${body}`)
    await ask<'createComment' | 'createClipComment' | 'createPostComment'>(
      `${commentThreadPath(commentThreadOf(comment))}/comments`,
      {
        body: { body, spoiler, idempotencyKey, parentId: comment.id, asCreator: true, anchor: null },
        ifLost: 'sendAgain',
      },
    )
    form.show(null) // empties the form
    await keys.end()
    setOpen(false)
    await reload()
  }

  return {
    body,
    spoiler,
    change(changes: Partial<Reply>) {
      // After the field was emptied, typing the same text again is a new reply.
      if (changes.body === '') void keys.end()
      form.change(before => ({ ...before, ...changes }))
    },
    open,
    toggle: () => setOpen(!open),
    send: () => void run(post),
  }
}
