/** A wish to rent is void after this time, so that no later visit spends coins. */
export const RENT_INTENT_TTL_MS = 30_000

/** So is one from the future: the phone's clock was set back since. */
const isVoid = ({ at }: Readonly<{ at: number }>, now: number) => now < at || now - at > RENT_INTENT_TTL_MS

/** The locked episode to which the viewer has just tapped through, and what the button said that it costs. */
let rentIntent: Readonly<{ episodeId: string; at: number; price: number | null }> | null = null

export function markRentIntent(episodeId: string, at = Date.now(), price: number | null = null): void {
  rentIntent = { episodeId, at, price }
}

export const rentIntentPrice = (episodeId: string): number | null =>
  rentIntent?.episodeId === episodeId ? rentIntent.price : null

/** Whether the viewer asked for this episode. It is answered once; an intent for another episode stays. */
export function takeRentIntent(episodeId: string, now = Date.now()): boolean {
  if (!rentIntent) return false
  const isLive = !isVoid(rentIntent, now)
  if (isLive && rentIntent.episodeId !== episodeId) return false
  rentIntent = null
  return isLive
}

/** The episode for which the viewer has just proved their age. */
let verificationReturn: Readonly<{ episodeId: string; viewerId: string; at: number }> | null = null

export function markVerificationRentReturn(episodeId: string, viewerId: string, at = Date.now()): void {
  verificationReturn = { episodeId, viewerId, at }
}

/** As `takeRentIntent`; a return of another viewer is void. */
export function takeVerificationRentReturn(episodeId: string, viewerId: string, now = Date.now()): boolean {
  if (!verificationReturn) return false
  const isLive = !isVoid(verificationReturn, now) && verificationReturn.viewerId === viewerId
  if (isLive && verificationReturn.episodeId !== episodeId) return false
  verificationReturn = null
  return isLive
}

/** With the session end the wishes of whoever had it. */
export function forgetRentIntents(): void {
  rentIntent = null
  verificationReturn = null
}
