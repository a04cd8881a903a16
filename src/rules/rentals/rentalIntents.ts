/** A tap on a locked episode expires after this time, so that it spends no coins on a later visit. */
export const RENT_INTENT_TTL_MS = 30_000

/** True when a tap or age check is too old, or in the future because the phone's clock was set back. */
const isExpired = ({ at }: Readonly<{ at: number }>, now: number) => now < at || now - at > RENT_INTENT_TTL_MS

/** The locked episode whose button the viewer has just tapped, and the price that the button showed. */
let rentIntent: Readonly<{ episodeId: string; at: number; price: number | null }> | null = null

export function markRentIntent(episodeId: string, at = Date.now(), price: number | null = null): void {
  rentIntent = { episodeId, at, price }
}

export const rentIntentPrice = (episodeId: string): number | null =>
  rentIntent?.episodeId === episodeId ? rentIntent.price : null

/**
 * Returns true if the viewer has just tapped this locked episode, and forgets the tap. A tap on another
 * episode is kept.
 */
export function takeRentIntent(episodeId: string, now = Date.now()): boolean {
  if (!rentIntent) return false
  const isLive = !isExpired(rentIntent, now)
  if (isLive && rentIntent.episodeId !== episodeId) return false
  rentIntent = null
  return isLive
}

/** The episode for which the viewer has just proved their age. */
let verificationReturn: Readonly<{ episodeId: string; viewerId: string; at: number }> | null = null

export function markVerificationRentReturn(episodeId: string, viewerId: string, at = Date.now()): void {
  verificationReturn = { episodeId, viewerId, at }
}

/**
 * Returns true if this viewer has just proved their age for this episode. Forgets that, so the next call
 * returns false.
 */
export function takeVerificationRentReturn(episodeId: string, viewerId: string, now = Date.now()): boolean {
  if (!verificationReturn) return false
  const isLive = !isExpired(verificationReturn, now) && verificationReturn.viewerId === viewerId
  if (isLive && verificationReturn.episodeId !== episodeId) return false
  verificationReturn = null
  return isLive
}

/** Call when the session ends, so that the next viewer rents nothing. */
export function forgetRentIntents(): void {
  rentIntent = null
  verificationReturn = null
}
