import { useEffect, useEffectEvent, useState } from 'react'
import { ask } from '@/client/ask'
import { clearIntent, intentKey } from '@/client/intents'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { createForms } from '@/design/forms/createForms'
import { useSavedForm } from '@/design/forms/useSavedForm'
import type { Action } from '@/design/pieces/useAction'
import { commentThreadOf, commentThreadPath } from '@/rules/comments/commentThreadPath'

interface Reply {
  body: string
  spoiler: boolean
}

const replies = createForms<null, Reply, CommunityComment>(() => ({ body: '', spoiler: false }))

interface ReplyOptions {
  /** What is answered. */
  comment: CommunityComment
  /** All that the list holds, with the channel's own replies. */
  listed: readonly CommunityComment[]
  /** Reads the list again. */
  reload: () => Promise<void>
  /** Runs whatever is done with the comment. */
  action: Action
}

/** The reply that a channel's team writes to a comment. */
export function useReply({ comment, listed, reload, action: { error, run } }: ReplyOptions) {
  const { viewer } = useVorda()
  /** The list of comments asks before it goes, like what holds a sheet. */
  const form = useSavedForm(replies, { name: comment.id, source: null, inSheet: true })
  const { body, spoiler } = form.value
  /** One that was begun before the last sign-in shows by itself. */
  const [open, setOpen] = useState(form.unsaved)
  /** What the list held when it was sent. */
  const [listedBefore, setListedBefore] = useState(listed)

  /** The same text is sent with the same key, so that a lost answer never makes two of it. */
  const intent = `reply:${comment.id}:${spoiler}:${body}`

  async function beginAnew() {
    form.show(null)
    await clearIntent(viewer?.id ?? '', intent).catch(() => {}) // the reply is there: its key finds it again
    setOpen(false)
  }

  /** One that was posted without an answer shows in a later reading. */
  const isPosted = (one: CommunityComment) =>
    one.parentId === comment.id &&
    one.creatorId !== null &&
    one.body === body.trim() &&
    listedBefore.every(({ id }) => id !== one.id)
  const isPostedAtLast = error !== null && listed.some(isPosted)
  const settle = useEffectEvent(() => void run(beginAnew))
  useEffect(() => {
    if (isPostedAtLast) settle()
  }, [isPostedAtLast])

  async function post() {
    if (!viewer || !body.trim()) return
    setListedBefore(listed)
    const idempotencyKey = await intentKey(viewer.id, intent)
    await ask<'createComment' | 'createClipComment' | 'createPostComment'>(
      `${commentThreadPath(commentThreadOf(comment))}/comments`,
      {
        body: { body, spoiler, idempotencyKey, parentId: comment.id, asCreator: true, anchor: null },
        expectedViewer: viewer.id,
        ifLost: 'sendAgain',
      },
    )
    await beginAnew()
    await reload()
  }

  return {
    body,
    spoiler,
    change: (part: Partial<Reply>) => form.change(before => ({ ...before, ...part })),
    open,
    toggle: () => setOpen(!open),
    send: () => void run(post),
  }
}
