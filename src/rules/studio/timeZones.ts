import { runtimeTimeZone } from '../support/runtimeTimeZone'
import { tryOr } from '../tryOr'
import { twoDigits } from '../twoDigits'
import { timeZoneNames } from './timeZoneNames'

/**
 * Time zones that are offered first. `releaseZoneOf` takes the first one that has the release's UTC offset.
 */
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

const formatters = new Map<string, Intl.DateTimeFormat>()

/** Caches formatters, because a search needs hundreds at each keystroke and phones create them slowly. */
function formatterOf(zone: string): Intl.DateTimeFormat {
  const cached = formatters.get(zone)
  if (cached) return cached
  const formatter = new Intl.DateTimeFormat('en-US', {
    timeZone: zone,
    hourCycle: 'h23',
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  })
  formatters.set(zone, formatter)
  return formatter
}

/** True when the platform knows this time zone. */
export const isTimeZone = (zone: string | null | undefined): zone is string =>
  Boolean(zone && tryOr(() => formatterOf(zone), null))

/** Like `Date.UTC`, but does not turn the years 0 to 99 into 1900 to 1999. */
export const utcMs = (
  year: number,
  month: number,
  day: number,
  hour: number,
  minute: number,
  second: number,
) => new Date(0).setUTCFullYear(year, month - 1, day) + (hour * 60 + minute) * MINUTE + second * 1000

/**
 * Returns the local time in `zone` at `instant`, as if it were UTC. For 9:00 in Seoul, returns the timestamp
 * of 9:00 UTC.
 */
export function localTimeMs(zone: string, instant: number): number {
  const fields: Partial<Record<Intl.DateTimeFormatPartTypes, number>> = {}
  for (const { type, value } of formatterOf(zone).formatToParts(instant)) fields[type] = Number(value)
  const { year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0 } = fields
  return utcMs(year, month, day, hour % 24, minute, second) // some engines call midnight 24
}

/** Returns how many minutes the zone is ahead of UTC at `instant`. `zone` must be valid. */
export const zoneOffsetMinutes = (zone: string, instant: number): number =>
  (localTimeMs(zone, instant) - Math.floor(instant / 1000) * 1000) / MINUTE

/** An offset as ISO 8601 writes it, such as +09:00. */
export function utcOffsetText(minutes: number): string {
  const absoluteMinutes = Math.abs(minutes)
  const digits = [absoluteMinutes / 60, absoluteMinutes % 60].map(part => twoDigits(Math.floor(part)))
  return (minutes < 0 ? '-' : '+') + digits.join(':')
}

/** Returns a time zone's name with its UTC offset at `at`, which changes with the season. */
export const zoneLabel = (zone: string, at: number = Date.now()): string =>
  `${zone.replaceAll('_', ' ')} (UTC${utcOffsetText(zoneOffsetMinutes(zone, at))})`

export function localZone(): string {
  const zone = runtimeTimeZone()
  return isTimeZone(zone) ? zone : 'UTC'
}

/** Returns `RELEASE_ZONES` with the given time zones added in front. The last argument comes first. */
export function releaseZones(...zones: readonly (string | null | undefined)[]): string[] {
  const offered = [...RELEASE_ZONES]
  for (const zone of zones) if (isTimeZone(zone) && !offered.includes(zone)) offered.unshift(zone)
  return offered
}

/**
 * Returns the platform's time zones. Phones can't list theirs, so there it returns the app's own list, which
 * may contain zones that the phone does not know.
 */
function listedZones(): string[] {
  try {
    // oxlint-disable-next-line no-restricted-properties -- browsers have it
    const zones = Intl.supportedValuesOf('timeZone')
    if (zones.length > 0) return zones
  } catch {
    // handled like an empty list
  }
  return timeZoneNames()
}

export const allTimeZones = (): string[] => listedZones().filter(isTimeZone)

const searchable = (text: string) => text.toLowerCase().replace(/[\s_-]+/g, ' ')

/** Finds time zones by a part of their name or UTC offset. A `limit` below 1 counts as 1. */
export function searchTimeZones(query: string, limit = 12, now: number = Date.now()): string[] {
  const searchText = searchable(query.trim())
  if (!searchText) return []
  const maxResults = Math.max(1, limit)
  const matches: string[] = []
  // Checks names first, because phones look up offsets slowly.
  const isNamed = (zone: string) => searchable(zone.replaceAll('/', ' ')).includes(searchText)
  const isLabelled = (zone: string) => searchable(zoneLabel(zone, now)).includes(searchText)
  for (const zone of listedZones()) {
    if (isTimeZone(zone) && (isNamed(zone) || isLabelled(zone))) matches.push(zone)
    if (matches.length === maxResults) break
  }
  return matches
}
