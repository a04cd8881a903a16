import { forgetDrafts } from '@/client/drafts'
import { deleteUnsavedInput } from '@/design/forms/createFormStore'
import { forgetHomeSnapshot, settleHomeSnapshot } from '@/features/catalog/homeSnapshotFile'
import { cookies } from '@/platform/cookies'
import { forgetRentIntents } from '@/rules/rentals/rentalIntents'

/** Id of the viewer who was signed in last. */
let lastViewerId: string | null = null
let hasEnded = false

function deleteUnsentInput() {
  void forgetDrafts(lastViewerId)
  if (lastViewerId) deleteUnsavedInput(lastViewerId)
}

/** Call when the viewer signs out. Deletes their drafts and other data from the phone. */
export function endSession() {
  hasEnded = true
  void forgetHomeSnapshot()
  deleteUnsentInput()
  forgetRentIntents()
  cookies.clear()
}

/**
 * Call when the app has loaded who is signed in; `viewerId` is null for a guest. Deletes drafts only after a
 * sign-out. After an expired session they stay, even if another viewer signs in.
 */
export function knowSession(viewerId: string | null) {
  void settleHomeSnapshot(viewerId)
  // Deletes drafts once more, because forms save their last input when they unmount, after the sign-out.
  if (hasEnded) deleteUnsentInput()
  hasEnded = false
  if (viewerId) lastViewerId = viewerId
}
