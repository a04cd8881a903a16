import { useSyncExternalStore } from 'react'
import type { Ask } from '@/client/createAsk'
import { reportSessionChange } from '@/client/signals'
import { useVorda } from '@/client/useVorda'
import type { Viewer } from '@/contract/viewer'
import { createStore } from '@/rules/createStore'

interface DeletionPromptState {
  /** Ids of the viewers who have closed the deletion prompt since the app started. */
  dismissed: ReadonlySet<string>
  /**
   * The viewer object whose deletion was cancelled. Its `deletionScheduledFor` is outdated until the session
   * reloads.
   */
  keptViewer: Viewer | null
  /** True while the viewer sees the message that the account stays. */
  showsConfirmation: boolean
}

/**
 * How long `showsConfirmation` stays true. Includes the time to close the prompt and reload the session,
 * after which the message shows for four seconds.
 */
const CONFIRMATION_MS = 5000

/** State shared by all open pages, because each of them shows the notice. */
const marks = createStore<DeletionPromptState>({
  dismissed: new Set(),
  keptViewer: null,
  showsConfirmation: false,
})

export const dismissDeletionPrompt = (viewerId: string) =>
  marks.set({ ...marks.get(), dismissed: new Set(marks.get().dismissed).add(viewerId) })

/**
 * Returns when the viewer's account will be deleted, or null, and whether they have closed the prompt about
 * it.
 */
export function useScheduledDeletion() {
  const { viewer } = useVorda()
  const { dismissed, keptViewer, showsConfirmation } = useSyncExternalStore(
    marks.subscribe,
    marks.get,
    marks.get,
  )
  return {
    scheduledFor: viewer === keptViewer ? null : (viewer?.deletionScheduledFor ?? null),
    dismissed: dismissed.has(viewer?.id ?? ''),
    showsConfirmation,
  }
}

/**
 * True while the viewer sees the deletion prompt or the message that the account stays. Other prompts wait
 * meanwhile.
 */
export function useDeletionPromptOpen(): boolean {
  const { scheduledFor, dismissed, showsConfirmation } = useScheduledDeletion()
  return showsConfirmation || (scheduledFor !== null && !dismissed)
}

export async function cancelScheduledDeletion(ask: Ask) {
  await ask<'cancelAccountDeletion', 'kept'>('/api/me/deletion/cancel', {
    method: 'POST',
    async ifLost() {
      const viewer = await ask<'viewer'>('/api/me')
      return viewer && !viewer.deletionScheduledFor ? 'kept' : null
    },
  }).catch((failure: unknown) => {
    /** The service may have cancelled the deletion despite the failure, so the session is read again. */
    reportSessionChange()
    throw failure
  })
  marks.set({ ...marks.get(), showsConfirmation: true })
  setTimeout(() => marks.set({ ...marks.get(), showsConfirmation: false }), CONFIRMATION_MS)
}

/** Ignores the deletion date in this viewer object, which is outdated until the session reloads. */
export const markDeletionCancelled = (viewer: Viewer) => marks.set({ ...marks.get(), keptViewer: viewer })
