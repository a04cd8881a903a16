import { takeRentIntent, takeVerificationRentReturn } from './rentalIntents'

type Arrival = Readonly<{
  episodeId: string
  viewerId: string
  /** Whether the viewer lets the app rent without asking. */
  keepWatching: boolean
  /** The last episode for which this screen rented or opened the sheet by itself. */
  decidedId: string | null
}>

/**
 * What the watch page does by itself on arriving at an episode that the viewer may buy: rent it, open the
 * rental sheet or, for null, nothing. Coins are spent only when the viewer tapped through to the episode.
 */
export function rentalOnArrival(
  { episodeId, viewerId, keepWatching, decidedId }: Arrival,
  now = Date.now(),
): 'rent' | 'sheet' | null {
  if (takeVerificationRentReturn(episodeId, viewerId, now)) return 'sheet'
  if (takeRentIntent(episodeId, now)) return keepWatching ? 'rent' : 'sheet'
  return keepWatching || episodeId === decidedId ? null : 'sheet'
}
