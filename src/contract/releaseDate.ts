import type { AccessState } from '@/contract/envelope'

/** The service sends this date while the release date is not announced yet. */
export const RELEASE_DATE_PENDING_AT = '9999-12-31T00:00:00.000Z'

const PENDING_FROM = Date.UTC(9999, 0, 1)

export type InstantValue = Date | string | null | undefined

/** Returns milliseconds since 1970, or null if `value` is missing or malformed. */
export function toTimestamp(value: InstantValue): number | null {
  if (!value) return null
  const at = new Date(value).getTime()
  return Number.isFinite(at) ? at : null
}

/** True for every date from the year 9999 on, not only for `RELEASE_DATE_PENDING_AT`. */
export function releaseDatePending(value: InstantValue): boolean {
  const at = toTimestamp(value)
  return at !== null && at >= PENDING_FROM
}

type Release = Readonly<{ state: AccessState; releaseAt: string | null }>

/** Returns the earliest announced release date of the items that are coming soon, as the service wrote it. */
export function soonestUpcomingReleaseAt(items: readonly Release[]): string | null {
  let soonest: string | null = null
  for (const { state, releaseAt } of items) {
    const at = toTimestamp(releaseAt)
    if (state !== 'COMING_SOON' || at === null || releaseDatePending(releaseAt)) continue
    if (at < (toTimestamp(soonest) ?? Infinity)) soonest = releaseAt
  }
  return soonest
}
