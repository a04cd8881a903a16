import type { Ask } from '@/client/createAsk'

/** Keeps what somebody writes from the viewer, or shows it again. */
export const setUserBlocked = (ask: Ask, id: string, blocked: boolean) =>
  ask<'setUserBlocked'>(`/api/beta/users/${encodeURIComponent(id)}/block`, {
    body: { blocked },
    ifLost: 'sendAgain',
  })
