import { forgetDrafts } from '@/client/drafts'
import { forgetForms } from '@/design/forms/createForms'
import { forgetHomeSnapshot, settleHomeSnapshot } from '@/features/catalog/homeSnapshotFile'
import { cookies } from '@/platform/cookies'
import { forgetRentIntents } from '@/rules/rentals/rentalIntents'

/** Who was signed in last. */
let last: string | null = null
let ended = false

function forgetWriting() {
  void forgetDrafts(last)
  if (last) forgetForms(last)
}

/** Leaves nothing on the phone of whoever was signed in. */
export function endSession() {
  ended = true
  void forgetHomeSnapshot()
  forgetWriting()
  forgetRentIntents()
  cookies.forget()
}

/** A session that has ended by itself takes nothing along: what was being written waits, whoever signs in meanwhile. */
export function knowSession(viewerId: string | null) {
  void settleHomeSnapshot(viewerId)
  /** Composers save what was last written as they go, which is after the session's end. */
  if (ended) forgetWriting()
  ended = false
  if (viewerId) last = viewerId
}
