import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'
import { twoDigits } from '../twoDigits'
import { timeZoneNames } from './timeZoneNames'

/** The zones that are offered first. Of several with one offset the first is taken. */
export const RELEASE_ZONES: readonly string[] = Object.freeze([
  'UTC',
  'Asia/Seoul',
  'Asia/Tokyo',
  'Asia/Singapore',
  'Asia/Kolkata',
  'Europe/London',
  'Europe/Paris',
  'America/New_York',
  'America/Los_Angeles',
  'Australia/Sydney',
])

const MINUTE = 60_000

const clocks = new Map<string, Intl.DateTimeFormat>()

/** A search asks for hundreds of zones at every keystroke, and a phone is slow to build a formatter. */
function clockOf(zone: string): Intl.DateTimeFormat {
  const kept = clocks.get(zone)
  if (kept) return kept
  const clock = new Intl.DateTimeFormat('en-US', {
    timeZone: zone,
    hourCycle: 'h23',
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  })
  clocks.set(zone, clock)
  return clock
}

/** Whether the platform knows it. */
export const isTimeZone = (zone: string | null | undefined): zone is string =>
  Boolean(zone && tryOr(() => clockOf(zone), null))

/** Unlike `Date.UTC`, it does not move the years 0 to 99 into the last century. */
export const utcMs = (
  year: number,
  month: number,
  day: number,
  hour: number,
  minute: number,
  second: number,
) => new Date(0).setUTCFullYear(year, month - 1, day) + (hour * 60 + minute) * MINUTE + second * 1000

/** What the clocks of a valid zone show at an instant, as the milliseconds at which UTC shows the same. */
export function wallClockMs(zone: string, instant: number): number {
  const fields: Partial<Record<Intl.DateTimeFormatPartTypes, number>> = {}
  for (const { type, value } of clockOf(zone).formatToParts(instant)) fields[type] = Number(value)
  const { year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0 } = fields
  return utcMs(year, month, day, hour % 24, minute, second) // some engines call midnight 24
}

/** Minutes ahead of UTC, for a valid zone. */
export const zoneOffsetMinutes = (zone: string, instant: number): number =>
  (wallClockMs(zone, instant) - Math.floor(instant / 1000) * 1000) / MINUTE

/** An offset as ISO 8601 writes it, such as +09:00. */
export function offsetText(minutes: number): string {
  const size = Math.abs(minutes)
  const digits = [size / 60, size % 60].map(part => twoDigits(Math.floor(part)))
  return (minutes < 0 ? '-' : '+') + digits.join(':')
}

/** A valid zone with its offset, which changes with the season. */
export const zoneLabel = (zone: string, at: number = Date.now()): string =>
  `${zone.replaceAll('_', ' ')} (UTC${offsetText(zoneOffsetMinutes(zone, at))})`

export function localZone(): string {
  const zone = runtimeTimeZone()
  return isTimeZone(zone) ? zone : 'UTC'
}

/** The offered zones, with the given ones in front; the last given comes first. */
export function releaseZones(...zones: readonly (string | null | undefined)[]): string[] {
  const offered = [...RELEASE_ZONES]
  for (const zone of zones) if (isTimeZone(zone) && !offered.includes(zone)) offered.unshift(zone)
  return offered
}

/** Phones list no zones and get the app's own list, which may name some that the phone doesn't know. */
function listedZones(): string[] {
  try {
    // oxlint-disable-next-line no-restricted-properties -- browsers have it
    const zones = Intl.supportedValuesOf('timeZone')
    if (zones.length > 0) return zones
  } catch {
    // the same as no list
  }
  return timeZoneNames()
}

export const allTimeZones = (): string[] => listedZones().filter(isTimeZone)

const searchable = (text: string) => text.toLowerCase().replace(/[\s_-]+/g, ' ')

/** Finds a zone by a part of its name or of its offset. */
export function searchTimeZones(query: string, limit = 12, now: number = Date.now()): string[] {
  const sought = searchable(query.trim())
  if (!sought) return []
  const most = Math.max(1, limit)
  const found: string[] = []
  // Names come first: asking a phone for the offset of a zone is slow.
  const isNamed = (zone: string) => searchable(zone.replaceAll('/', ' ')).includes(sought)
  const isLabelled = (zone: string) => searchable(zoneLabel(zone, now)).includes(sought)
  for (const zone of listedZones()) {
    if (isNamed(zone) ? isTimeZone(zone) : isTimeZone(zone) && isLabelled(zone)) found.push(zone)
    if (found.length === most) break
  }
  return found
}
