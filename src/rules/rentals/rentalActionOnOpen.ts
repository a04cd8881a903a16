import { ADULT_VERIFICATION_REASON } from '../auth/ageRules'
import { takeRentIntent, takeVerificationRentReturn } from './rentalIntents'

type Arrival = Readonly<{
  episodeId: string
  viewerId: string
  /** True when the viewer allows rentals without confirmation. */
  keepWatching: boolean
  /** Id of the last episode for which `rentalActionOnOpen` returned 'rent' or 'sheet' on this page. */
  handledEpisodeId: string | null
  /** The service's reason why the episode is locked, such as a missing age check. */
  reason?: string | null
}>

/**
 * Decides what the watch page does when it opens an episode that the viewer may buy: rent it, open the rental
 * sheet, or nothing (null). Coins are spent only if the viewer has just tapped the episode. Call this once
 * per visit, because it forgets the tap.
 */
export function rentalActionOnOpen(
  { episodeId, viewerId, keepWatching: rentsWithoutAsking, handledEpisodeId, reason }: Arrival,
  now = Date.now(),
): 'rent' | 'sheet' | null {
  // Forgets the tap even when nothing is rented now, otherwise it could spend coins on a later visit.
  const wasTapped = takeRentIntent(episodeId, now)
  if (reason === ADULT_VERIFICATION_REASON) return null
  if (takeVerificationRentReturn(episodeId, viewerId, now)) return 'sheet'
  if (wasTapped) return rentsWithoutAsking ? 'rent' : 'sheet'
  // Without a tap, the page only offers the rental: once, and only to viewers who want to be asked.
  return rentsWithoutAsking || episodeId === handledEpisodeId ? null : 'sheet'
}
