import type { Ask } from '@/client/createAsk'

/** Hides a user's comments from the viewer, or shows them again. */
export const setUserBlocked = (ask: Ask, id: string, blocked: boolean) =>
  ask<'setUserBlocked'>(`/api/beta/users/${encodeURIComponent(id)}/block`, {
    body: { blocked },
    ifLost: 'sendAgain',
  })
