import type { AccessState } from '@/contract/envelope'

/** What the service writes for a release date that is still to be announced. */
export const RELEASE_DATE_PENDING_AT = '9999-12-31T00:00:00.000Z'

const PENDING_FROM = Date.UTC(9999, 0, 1)

export type InstantValue = Date | string | null | undefined

/** Milliseconds since the epoch, or null when there is no readable instant. */
export function instantMs(value: InstantValue): number | null {
  if (!value) return null
  const at = new Date(value).getTime()
  return Number.isFinite(at) ? at : null
}

/** Every instant of the year 9999 counts as pending, not only the one the service writes. */
export function releaseDatePending(value: InstantValue): boolean {
  const at = instantMs(value)
  return at !== null && at >= PENDING_FROM
}

type Release = Readonly<{ state: AccessState; releaseAt: string | null }>

/** The next announced date among what is coming soon, as the service wrote it. */
export function soonestUpcomingReleaseAt(items: readonly Release[]): string | null {
  let soonest: string | null = null
  for (const { state, releaseAt } of items) {
    const at = instantMs(releaseAt)
    if (state !== 'COMING_SOON' || at === null || releaseDatePending(releaseAt)) continue
    if (at < (instantMs(soonest) ?? Infinity)) soonest = releaseAt
  }
  return soonest
}
