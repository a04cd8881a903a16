import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'

const LENGTH_LIMIT = 64

/**
 * Returns the time zone in which the reward's days are counted: the calendar's, otherwise the script
 * engine's.
 */
export function rewardTimeZone(calendarTimeZone: () => string | null | undefined): string | null {
  const zone = tryOr(() => calendarTimeZone() || runtimeTimeZone(), null)
  return zone && zone.length <= LENGTH_LIMIT ? zone : null
}
