import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'

const LENGTH_LIMIT = 64

/**
 * Returns the time zone in which the days of the reward are counted: that of the phone's calendar, or else
 * that of the JavaScript engine.
 */
export function rewardTimeZone(calendarTimeZone: () => string | null | undefined): string | null {
  const zone = tryOr(() => calendarTimeZone() || runtimeTimeZone(), null)
  return zone && zone.length <= LENGTH_LIMIT ? zone : null
}
