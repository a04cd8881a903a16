import { useSyncExternalStore } from 'react'
import type { Ask } from '@/client/createAsk'
import { reportSessionChange } from '@/client/signals'
import { useVorda } from '@/client/useVorda'
import type { Viewer } from '@/contract/viewer'
import { createStore } from '@/rules/createStore'

interface DeletionMarks {
  /** Those who want to hear no more of it until the app starts anew. */
  dismissed: ReadonlySet<string>
  /** Who keeps their account, as the session last told of them: it knows no better until it has been read again. */
  calledOff: Viewer | null
  /** The viewer is being told that the account stays. */
  telling: boolean
}

/** The sentence stays for four seconds, once the question is gone and the session has been read. */
const TELLING_MS = 5000

/** Several pages show the notice at once, and what is said on one holds for all. */
const marks = createStore<DeletionMarks>({ dismissed: new Set(), calledOff: null, telling: false })

export const dismissDeletionPrompt = (viewerId: string) =>
  marks.set({ ...marks.get(), dismissed: new Set(marks.get().dismissed).add(viewerId) })

/** When the viewer's account will be deleted, or null; and whether they have put the question about it away. */
export function useScheduledDeletion() {
  const { viewer } = useVorda()
  const { dismissed, calledOff, telling } = useSyncExternalStore(marks.subscribe, marks.get, marks.get)
  return {
    scheduledFor: viewer === calledOff ? null : (viewer?.deletionScheduledFor ?? null),
    dismissed: dismissed.has(viewer?.id ?? ''),
    telling,
  }
}

/** Whether the viewer is still being asked about it, or told that the account stays: nothing else comes up meanwhile. */
export function useDeletionPromptOpen(): boolean {
  const { scheduledFor, dismissed, telling } = useScheduledDeletion()
  return telling || (scheduledFor !== null && !dismissed)
}

export async function cancelScheduledDeletion(ask: Ask) {
  await ask<'cancelAccountDeletion', 'kept'>('/api/me/deletion/cancel', {
    method: 'POST',
    async ifLost() {
      const viewer = await ask<'viewer'>('/api/me')
      return viewer && !viewer.deletionScheduledFor ? 'kept' : null
    },
  }).catch((failure: unknown) => {
    /** The account may stay all the same, and then nobody may read that it will be deleted. */
    reportSessionChange()
    throw failure
  })
  marks.set({ ...marks.get(), telling: true })
  setTimeout(() => marks.set({ ...marks.get(), telling: false }), TELLING_MS)
}

/** The account stays: what the session still says of its deletion counts no more. */
export const markDeletionCancelled = (viewer: Viewer) => marks.set({ ...marks.get(), calledOff: viewer })
