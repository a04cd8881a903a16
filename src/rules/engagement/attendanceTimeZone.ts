import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'

const LENGTH_LIMIT = 64

/**
 * The zone in which the viewer's attendance days are counted. A calendar that names an empty one has none, and the
 * service then decides; `rewardTimeZone` asks the script engine in that case.
 */
export function attendanceTimeZone(read: () => string | null | undefined): string | null {
  const zone = tryOr(read, null) ?? runtimeTimeZone()
  return zone && zone.length <= LENGTH_LIMIT ? zone : null
}
