import { useSyncExternalStore } from 'react'
import { askAs } from '@/client/ask'
import { measurement } from '@/client/measurement'
import { reportSessionChange } from '@/client/signals'
import { useVorda } from '@/client/useVorda'
import { secureStore } from '@/platform/secureStore'
import type { DeletionOutcome } from '@/rules/account/accountDeletion'
import { runLater } from '@/rules/runLater'
import { createDeletionRequests } from './createDeletionRequests'

export const deletionRequests = createDeletionRequests({
  askAs,
  store: secureStore,
  reportSessionChange,
  now: () => Date.now(),
  schedule: runLater,
})

export const useDeletionRequest = () =>
  useSyncExternalStore(deletionRequests.subscribe, deletionRequests.get, deletionRequests.get)

/**
 * Returns the result of the last deletion request, or null if it has already been shown. Also null until
 * the session has loaded, and while another viewer is signed in.
 */
export function useDeletionOutcome(): DeletionOutcome | null {
  const { viewer, ready } = useVorda()
  const request = useDeletionRequest()
  if (!request?.outcome || !ready || (viewer && viewer.id !== request.viewerId)) return null
  return request.outcome
}

/** Requests the deletion of the account. Rejects if that fails, or if the result isn't known yet. */
export function requestAccountDeletion(viewerId: string): Promise<void> {
  // Ends the viewer's analytics session at once, without waiting for the service's response.
  measurement.invalidateMmpSession()
  return deletionRequests.request(viewerId)
}
