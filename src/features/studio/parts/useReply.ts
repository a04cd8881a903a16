import { useState } from 'react'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { createForms } from '@/design/forms/createForms'
import { useSavedForm } from '@/design/forms/useSavedForm'
import type { Action } from '@/design/pieces/useAction'
import { commentKeys } from '@/features/comments/commentKeys'
import { commentThreadOf, commentThreadPath } from '@/rules/comments/commentThreadPath'

interface Reply {
  body: string
  spoiler: boolean
}

const replies = createForms<null, Reply, CommunityComment>(() => ({ body: '', spoiler: false }))

interface ReplyOptions {
  /** What is answered. */
  comment: CommunityComment
  /** Reads the list again. */
  reload: () => Promise<void>
  /** Runs whatever is done with the comment. */
  run: Action['run']
}

/** The reply that a channel's team writes to a comment. */
export function useReply({ comment, reload, run }: ReplyOptions) {
  const { viewer } = useVorda()
  const ask = useAsk()
  /** The list of comments asks before it goes, like what holds a sheet. */
  const form = useSavedForm(replies, { name: comment.id, source: null, inSheet: true })
  const { body, spoiler } = form.value
  const keys = commentKeys(viewer?.id ?? '', comment.id)
  /** One that was begun before the last sign-in shows by itself. */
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
    form.show(null)
    await keys.end()
    setOpen(false)
    await reload()
  }

  return {
    body,
    spoiler,
    change(part: Partial<Reply>) {
      if (part.body === '') void keys.end()
      form.change(before => ({ ...before, ...part }))
    },
    open,
    toggle: () => setOpen(!open),
    send: () => void run(post),
  }
}
