import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'

const LENGTH_LIMIT = 64

/**
 * Returns the time zone in which the viewer's check-in days are counted: that of the phone's calendar, or
 * else that of the JavaScript engine. Returns null if its name is empty or too long; the service then chooses
 * one.
 */
export function attendanceTimeZone(calendarTimeZone: () => string | null | undefined): string | null {
  const zone = tryOr(calendarTimeZone, null) ?? runtimeTimeZone()
  return zone && zone.length <= LENGTH_LIMIT ? zone : null
}
