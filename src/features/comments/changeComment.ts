import { ask } from '@/client/ask'
import { ClientError } from '@/client/http/ClientError'
import { sure } from '@/client/sure'
import type { CommunityComment } from '@/contract/comments'

interface CommentChange<Answer> {
  id: string
  expectedViewer: string | null | undefined
  send: () => Promise<Answer>
  /** Whether the comment, null when it is gone, already is as wished. */
  done: (held: CommunityComment | null) => boolean
}

export const isGone = (held: CommunityComment | null) => held === null || held.state === 'DELETED'

/** Changes a comment. A change that was made although its answer got lost has not failed, and gives "done". */
export const changeComment = <Answer>({ id, expectedViewer, send, done }: CommentChange<Answer>) =>
  sure(send, async () => {
    const address =
      `/api/beta/comments/${encodeURIComponent(id)}?revealIds=${encodeURIComponent(id)}` as const
    const held = await ask<'communityComment'>(address, { expectedViewer }).catch((reason: unknown) => {
      if (reason instanceof ClientError && reason.status === 404) return null
      throw reason
    })
    return done(held) ? 'done' : null
  })
