import { useSyncExternalStore } from 'react'
import { askAs } from '@/client/ask'
import { measurement } from '@/client/measurement'
import { reportSessionChange } from '@/client/signals'
import { useVorda } from '@/client/useVorda'
import { secureStore } from '@/platform/secureStore'
import type { DeletionOutcome } from '@/rules/account/accountDeletion'
import { runLater } from '@/rules/runLater'
import { createDeletions } from './createDeletions'

export const deletions = createDeletions({
  askAs,
  store: secureStore,
  reportSessionChange,
  now: () => Date.now(),
  schedule: runLater,
})

export const useDeletionRequest = () =>
  useSyncExternalStore(deletions.subscribe, deletions.get, deletions.get)

/** What is known of the request, until it is told to the one who made it. */
export function useDeletionOutcome(): DeletionOutcome | null {
  const { viewer, ready } = useVorda()
  const made = useDeletionRequest()
  if (!made?.outcome || !ready || (viewer && viewer.id !== made.viewerId)) return null
  return made.outcome
}

/** Fails where the account stays as it is, and where that is not known yet. */
export function requestDeletion(viewerId: string): Promise<void> {
  /** Nothing more may be measured for somebody who wants to leave, whatever becomes of the request. */
  measurement.invalidateMmpSession()
  return deletions.request(viewerId)
}
