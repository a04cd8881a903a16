import type { Ask } from '@/client/createAsk'
import { ClientError } from '@/client/http/ClientError'
import type { CommunityComment } from '@/contract/comments'

/**
 * Loads a comment after a change whose response was lost. `resultOf` receives the comment, or null if it no
 * longer exists. It returns the result of the change, or null if the change was not saved.
 */
export const recheckComment =
  <Result>(ask: Ask, id: string, resultOf: (comment: CommunityComment | null) => Result | null) =>
  async () => {
    const address =
      `/api/beta/comments/${encodeURIComponent(id)}?revealIds=${encodeURIComponent(id)}` as const
    const comment = await ask<'communityComment'>(address).catch((reason: unknown) => {
      if (reason instanceof ClientError && reason.status === 404) return null
      throw reason
    })
    return resultOf(comment)
  }

export const recheckDeletion = (ask: Ask, id: string) =>
  recheckComment(ask, id, comment =>
    comment === null || comment.state === 'DELETED' ? { id, state: 'DELETED' as const } : null,
  )
