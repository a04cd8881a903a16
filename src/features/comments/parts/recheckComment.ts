import type { Ask } from '@/client/createAsk'
import { ClientError } from '@/client/http/ClientError'
import type { CommunityComment } from '@/contract/comments'

/**
 * Loads a comment after a change whose response was lost. `find` receives the comment, or null if it no
 * longer exists. It returns the result of the change, or null if the change was not saved.
 */
export const recheckComment =
  <Found>(ask: Ask, id: string, find: (held: CommunityComment | null) => Found | null) =>
  async () => {
    const address =
      `/api/beta/comments/${encodeURIComponent(id)}?revealIds=${encodeURIComponent(id)}` as const
    const held = await ask<'communityComment'>(address).catch((reason: unknown) => {
      if (reason instanceof ClientError && reason.status === 404) return null
      throw reason
    })
    return find(held)
  }

export const recheckDeletion = (ask: Ask, id: string) =>
  recheckComment(ask, id, held =>
    held === null || held.state === 'DELETED' ? { id, state: 'DELETED' as const } : null,
  )
