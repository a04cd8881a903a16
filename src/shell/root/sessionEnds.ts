import { forgetDrafts } from '@/client/drafts'
import { forgetHomeSnapshot, settleHomeSnapshot } from '@/features/catalog/homeSnapshotFile'
import { forgetRentIntents } from '@/rules/rentals/rentalIntents'

let ended = false
/** Who was signed in last. */
let last: string | null = null

/** Leaves nothing on the phone of whoever was signed in. */
export function endSession() {
  ended = true
  void forgetHomeSnapshot()
  void forgetDrafts()
  forgetRentIntents()
}

export function knowSession(viewerId: string | null) {
  void settleHomeSnapshot(viewerId)
  /** Composers save what was last written as they go, which is after the session's end. */
  if (ended || (viewerId && last && viewerId !== last)) void forgetDrafts()
  ended = false
  if (viewerId) last = viewerId
}
