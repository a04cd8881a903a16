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
   * The loaded `viewer` object of a viewer who has just cancelled the deletion of their account. It still has
   * the old deletion date, which is ignored until the session reloads.
   */
  keptViewer: Viewer | null
  /** True after a deletion was cancelled, until the viewer has read the message about it. */
  otherPromptsWait: boolean
}

/** How long other prompts wait from the moment when the message appears, which stays for four seconds. */
const OTHER_PROMPTS_WAIT_MS = 5000

/** Shared by all open pages, because each of them shows the notice about the deletion. */
const promptState = createStore<DeletionPromptState>({
  dismissed: new Set(),
  keptViewer: null,
  otherPromptsWait: false,
})

export const dismissDeletionPrompt = (viewerId: string) =>
  promptState.set({ ...promptState.get(), dismissed: new Set(promptState.get().dismissed).add(viewerId) })

/**
 * Returns the date on which the viewer's account will be deleted, or null. Also returns whether the viewer
 * has closed the prompt about it, and whether other prompts wait after a cancelled deletion.
 */
export function useScheduledDeletion() {
  const { viewer } = useVorda()
  const { dismissed, keptViewer, otherPromptsWait } = useSyncExternalStore(
    promptState.subscribe,
    promptState.get,
    promptState.get,
  )
  return {
    /** `keptViewer` has cancelled the deletion, but still has the old date until the session reloads. */
    scheduledFor: viewer === keptViewer ? null : (viewer?.deletionScheduledFor ?? null),
    dismissed: dismissed.has(viewer?.id ?? ''),
    otherPromptsWait,
  }
}

/**
 * True while a deletion prompt is unanswered, and for a few seconds after the viewer cancels the deletion.
 * Other prompts wait meanwhile.
 */
export function useDeletionPromptOpen(): boolean {
  const { scheduledFor, dismissed, otherPromptsWait } = useScheduledDeletion()
  return otherPromptsWait || (scheduledFor !== null && !dismissed)
}

/**
 * Cancels the deletion of the viewer's account. Rejects if it may still be scheduled. After a success, the
 * caller calls `markDeletionCancelled` and reloads the session.
 */
export async function cancelScheduledDeletion(ask: Ask) {
  await ask<'cancelAccountDeletion', 'kept'>('/api/me/deletion/cancel', {
    method: 'POST',
    async ifLost() {
      const viewer = await ask<'viewer'>('/api/me')
      return viewer && !viewer.deletionScheduledFor ? 'kept' : null
    },
  }).catch((failure: unknown) => {
    // The service may have cancelled the deletion despite the failure, so the session is reloaded.
    reportSessionChange()
    throw failure
  })
  promptState.set({ ...promptState.get(), otherPromptsWait: true })
}

/**
 * Call this after a deletion was cancelled, when the message about it appears. The deletion date in `viewer` is
 * then ignored until the session reloads.
 */
export function markDeletionCancelled(viewer: Viewer) {
  promptState.set({ ...promptState.get(), keptViewer: viewer })
  setTimeout(() => promptState.set({ ...promptState.get(), otherPromptsWait: false }), OTHER_PROMPTS_WAIT_MS)
}
