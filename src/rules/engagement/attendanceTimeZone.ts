import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'

const LENGTH_LIMIT = 64

/**
 * Returns the time zone in which the viewer's attendance days are counted: the calendar's, or the script
 * engine's if the calendar has none. Null, for an empty or too long name, lets the service decide.
 */
export function attendanceTimeZone(read: () => string | null | undefined): string | null {
  const zone = tryOr(read, null) ?? runtimeTimeZone()
  return zone && zone.length <= LENGTH_LIMIT ? zone : null
}
