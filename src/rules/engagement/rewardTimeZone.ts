import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'

const LENGTH_LIMIT = 64

/** The zone in which the reward's days are counted: that of the phone's calendar, else the script engine's. */
export function rewardTimeZone(calendarTimeZone: () => string | null | undefined): string | null {
  const zone = tryOr(() => calendarTimeZone() || runtimeTimeZone(), null)
  return zone && zone.length <= LENGTH_LIMIT ? zone : null
}
