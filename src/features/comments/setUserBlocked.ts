import { ask } from '@/client/ask'
import { isListed } from '@/client/isListed'

/** Keeps what somebody writes from the viewer, or shows it again. */
export const setUserBlocked = (id: string, blocked: boolean, expectedViewer: string | null) =>
  ask<'setUserBlocked'>(`/api/beta/users/${encodeURIComponent(id)}/block`, {
    method: 'PUT',
    body: { blocked },
    expectedViewer,
    async ifLost() {
      const isBlocked = await isListed(
        offset => ask<'blockedUsers'>(`/api/beta/blocks?offset=${offset}&limit=20`, { expectedViewer }),
        user => user.id === id,
      )
      return isBlocked === blocked ? { blocked } : null
    },
  })
