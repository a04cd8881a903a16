import { ask } from '@/client/ask'
import { ClientError } from '@/client/http/ClientError'
import type { CommunityComment } from '@/contract/comments'

interface CommentChange<Answer> {
  id: string
  expectedViewer: string | null
  send: () => Promise<Answer>
  /** Whether the comment, null when it is gone, already is as wished. */
  done: (held: CommunityComment | null) => boolean
}

/** No answer; and what a change meets that was made before without one: the comment is gone or has a new version. */
const DOUBTFUL = [0, 404, 409]

const statusOf = (failure: unknown) => (failure instanceof ClientError ? failure.status : null)

/** Changes a comment. A change that was made although its answer got lost has not failed, and gives null. */
export async function changeComment<Answer>({ id, expectedViewer, send, done }: CommentChange<Answer>) {
  try {
    return await send()
  } catch (failure) {
    if (!DOUBTFUL.includes(statusOf(failure) ?? -1)) throw failure
    const address =
      `/api/beta/comments/${encodeURIComponent(id)}?revealIds=${encodeURIComponent(id)}` as const
    const isDone = await ask<'communityComment'>(address, { expectedViewer }).then(done, (reason: unknown) =>
      statusOf(reason) === 404 ? done(null) : false,
    )
    if (isDone) return null
    throw failure
  }
}
