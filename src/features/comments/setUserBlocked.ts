import { ask } from '@/client/ask'

/** Keeps what somebody writes from the viewer, or shows it again. */
export const setUserBlocked = (id: string, blocked: boolean, expectedViewer: string | null) =>
  ask<'setUserBlocked'>(`/api/beta/users/${encodeURIComponent(id)}/block`, {
    method: 'PUT',
    body: { blocked },
    expectedViewer,
    ifLost: 'sendAgain',
  })
