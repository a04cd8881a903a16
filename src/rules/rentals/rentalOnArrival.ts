import { ADULT_VERIFICATION_REASON } from '../auth/ageRules'
import { takeRentIntent, takeVerificationRentReturn } from './rentalIntents'

type Arrival = Readonly<{
  episodeId: string
  viewerId: string
  /** Whether the viewer lets the app rent without asking. */
  keepWatching: boolean
  /** The last episode for which this screen rented or opened the sheet by itself. */
  decidedId: string | null
  /** Why the episode is locked, beside its price. */
  reason?: string | null
}>

/**
 * What the watch page does by itself on arriving at an episode that the viewer may buy: rent it, open the
 * rental sheet or, for null, nothing. Coins are spent only when the viewer tapped through to the episode.
 * It uses up that wish: call it once for each arrival.
 */
export function rentalOnArrival(
  { episodeId, viewerId, keepWatching, decidedId, reason }: Arrival,
  now = Date.now(),
): 'rent' | 'sheet' | null {
  /** Taken in any case: a wish that outlived another decision would spend coins later. */
  const tappedThrough = takeRentIntent(episodeId, now)
  if (reason === ADULT_VERIFICATION_REASON) return null
  if (takeVerificationRentReturn(episodeId, viewerId, now)) return 'sheet'
  if (tappedThrough) return keepWatching ? 'rent' : 'sheet'
  return keepWatching || episodeId === decidedId ? null : 'sheet'
}
