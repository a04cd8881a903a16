import { forgetDrafts } from '@/client/drafts'
import { forgetForms } from '@/design/forms/createForms'
import { forgetHomeSnapshot, settleHomeSnapshot } from '@/features/catalog/homeSnapshotFile'
import { cookies } from '@/platform/cookies'
import { forgetRentIntents } from '@/rules/rentals/rentalIntents'

function forgetWriting() {
  void forgetDrafts()
  forgetForms()
}

let ended = false
/** Who was signed in last. */
let last: string | null = null

/** Leaves nothing on the phone of whoever was signed in. */
export function endSession() {
  ended = true
  void forgetHomeSnapshot()
  forgetWriting()
  forgetRentIntents()
  cookies.forget()
}

export function knowSession(viewerId: string | null) {
  void settleHomeSnapshot(viewerId)
  /** Composers save what was last written as they go, which is after the session's end. */
  if (ended || (viewerId && last && viewerId !== last)) forgetWriting()
  ended = false
  if (viewerId) last = viewerId
}
