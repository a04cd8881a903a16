import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'

const LENGTH_LIMIT = 64

/**
 * Returns the time zone in which the viewer's attendance days are counted. If the calendar's time zone is
 * empty, this returns null and the service decides; `rewardTimeZone` uses the script engine's instead.
 */
export function attendanceTimeZone(read: () => string | null | undefined): string | null {
  const zone = tryOr(read, null) ?? runtimeTimeZone()
  return zone && zone.length <= LENGTH_LIMIT ? zone : null
}
