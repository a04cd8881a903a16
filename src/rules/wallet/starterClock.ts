import type { StarterOffer } from '@/contract/starterOffer'
import { dateOf } from '@/copy/format'
import { twoDigits } from '../twoDigits'

/**
 * Returns a time in milliseconds that doesn't jump when the phone's clock is changed, or NaN if the platform
 * has no such clock.
 */
export const monotonicNow = (): number => (typeof performance === 'undefined' ? NaN : performance.now())

export function starterRemainingMs(
  offer: Readonly<Pick<StarterOffer, 'state' | 'endsAt'>> | null | undefined,
  at: Date | number,
): number {
  const end = offer?.state === 'ACTIVE' ? dateOf(offer.endsAt) : null
  return end ? Math.max(0, end.getTime() - at.valueOf()) : 0
}

/**
 * Converts the offer's times to the phone's clock, which may be wrong. `elapsed` is the duration of the
 * request in milliseconds. It is subtracted from the remaining time, because part of that time passed during
 * the request.
 */
export function onDeviceClock(offer: StarterOffer, deviceTime: number, elapsed = 0): StarterOffer {
  const serverNow = dateOf(offer.serverNow)
  // Without valid times, the end of the offer is unknown, so no bonus is offered.
  if (!serverNow || !Number.isFinite(deviceTime) || !Number.isFinite(elapsed) || elapsed < 0)
    return { ...offer, state: 'EXPIRED' }
  const clockDifference = serverNow.getTime() + elapsed - deviceTime
  const toDeviceClock = (instant: string | null) => {
    const date = dateOf(instant)
    return date ? new Date(date.getTime() - clockDifference).toISOString() : instant
  }
  return {
    ...offer,
    startedAt: toDeviceClock(offer.startedAt),
    endsAt: toDeviceClock(offer.endsAt),
    serverNow: new Date(deviceTime).toISOString(),
  }
}

/** Formats a countdown, such as 23:59:59. */
export function starterClock(ms: number): string {
  const seconds = Math.max(0, Math.ceil(ms / 1000))
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':')
}

export function starterSpokenParts(ms: number): { hours: number; minutes: number } {
  const minutes = ms <= 0 ? 0 : Math.max(1, Math.floor(ms / 60_000))
  return { hours: Math.floor(minutes / 60), minutes: minutes % 60 }
}
