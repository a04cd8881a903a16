import { useSyncExternalStore } from 'react'
import { ask } from '@/client/ask'
import { useVorda } from '@/client/useVorda'
import { createStore } from '@/rules/createStore'

interface DeletionMarks {
  /** Those who want to hear no more of it until the app starts anew. */
  dismissed: ReadonlySet<string>
  /** The deletion that was just called off: the session may tell of it until it has been read again. */
  calledOff: string | null
}

/** Several pages show the notice at once, and what is said on one holds for all. */
const marks = createStore<DeletionMarks>({ dismissed: new Set(), calledOff: null })

export const dismissDeletionPrompt = (viewerId: string) =>
  marks.set({ ...marks.get(), dismissed: new Set(marks.get().dismissed).add(viewerId) })

/** When the viewer's account will be deleted, or null; and whether they have put the question about it away. */
export function useScheduledDeletion() {
  const { viewer } = useVorda()
  const { dismissed, calledOff } = useSyncExternalStore(marks.subscribe, marks.get, marks.get)
  const at = viewer?.deletionScheduledFor ?? null
  return {
    scheduledFor: at === calledOff ? null : at,
    dismissed: dismissed.has(viewer?.id ?? ''),
  }
}

/** Whether the viewer is still being asked about it, so that nothing else comes up meanwhile. */
export function useDeletionAsked(): boolean {
  const { scheduledFor, dismissed } = useScheduledDeletion()
  return scheduledFor !== null && !dismissed
}

export const requestKeep = (viewerId: string) =>
  ask<'cancelAccountDeletion'>('/api/me/deletion/cancel', { method: 'POST', expectedViewer: viewerId })

/** The account stays: what the session still says of that deletion counts no more. */
export const callOff = (scheduledFor: string) => marks.set({ ...marks.get(), calledOff: scheduledFor })
