import { ask } from '@/client/ask'
import { ClientError } from '@/client/http/ClientError'
import type { CommunityComment } from '@/contract/comments'

type Person = string | null | undefined

/**
 * Looks what became of a change to a comment whose answer was lost. `find` gets the comment as the service holds it, or
 * null when it is gone, and gives null when it is not as wished.
 */
export const lookAtComment =
  <Found>(id: string, expectedViewer: Person, find: (held: CommunityComment | null) => Found | null) =>
  async () => {
    const address =
      `/api/beta/comments/${encodeURIComponent(id)}?revealIds=${encodeURIComponent(id)}` as const
    const held = await ask<'communityComment'>(address, { expectedViewer }).catch((reason: unknown) => {
      if (reason instanceof ClientError && reason.status === 404) return null
      throw reason
    })
    return find(held)
  }

export const lookWhetherGone = (id: string, expectedViewer: Person) =>
  lookAtComment(id, expectedViewer, held =>
    held === null || held.state === 'DELETED' ? { id, state: 'DELETED' as const } : null,
  )
