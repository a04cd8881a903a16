import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'
import { toTimestamp } from '@/contract/releaseDate'
import {
  isTimeZone,
  localZone,
  utcOffsetText,
  releaseZones,
  utcMs,
  localTimeMs,
  zoneLabel,
  zoneOffsetMinutes,
} from './timeZones'

const MINUTE = 60_000
const HOUR = 60 * MINUTE

/** A release as the studio edits it: date and local time in the time zone `zone`. */
type ReleaseParts = Readonly<{ date: string; time: string; zone: string }>

/** The year 0000 is not valid. */
const DATE = /^(?!0000)\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|[12]\d|3[01])$/
const TIME = /^(?:[01]\d|2[0-3]):[0-5]\d(?::[0-5]\d)?$/

/** Reads date and time as UTC, or returns null if they are malformed. February 30 counts as March 1 or 2. */
function typedMs(date: string, time: string): number | null {
  if (!DATE.test(date) || !TIME.test(time)) return null
  const [year = 0, month = 1, day = 1] = date.split('-').map(Number)
  const [hour = 0, minute = 0, second = 0] = time.split(':').map(Number)
  return utcMs(year, month, day, hour, minute, second)
}

const MAX_DATE_MS = Date.UTC(9999, 11, 31, 23, 59, 59)

/** Returns whether a release can be stored. Its year must have four digits, both in UTC and in local time. */
const isWritable = (zone: string, instant: number) =>
  instant <= MAX_DATE_MS && localTimeMs(zone, instant) <= MAX_DATE_MS

const isoDateTime = (ms: number) => new Date(ms).toISOString().slice(0, 19)

/** Returns date and time as ISO 8601 with the zone's UTC offset, or null if they are invalid. */
export function releaseIsoOf({
  date,
  time,
  zone,
}: Readonly<{ date: string; time?: string; zone: string }>): string | null {
  const typedAsUtc = typedMs(date, time || '00:00')
  if (typedAsUtc === null || !isTimeZone(zone)) return null
  // Near a clock change the first offset may be wrong, so it is looked up again.
  const approximateInstant = typedAsUtc - zoneOffsetMinutes(zone, typedAsUtc) * MINUTE
  const instant = typedAsUtc - zoneOffsetMinutes(zone, approximateInstant) * MINUTE
  if (!isWritable(zone, instant)) return null
  const offset = zoneOffsetMinutes(zone, instant)
  return isoDateTime(localTimeMs(zone, instant)) + (offset === 0 ? 'Z' : utcOffsetText(offset))
}

export function releasePartsOf(iso: string | null | undefined, zone: string): ReleaseParts {
  if (!isTimeZone(zone)) return { date: '', time: '', zone: localZone() }
  const instant = toTimestamp(iso)
  if (instant === null || !isWritable(zone, instant)) return { date: '', time: '', zone }
  const localText = isoDateTime(localTimeMs(zone, instant))
  return { date: localText.slice(0, 10), time: localText.slice(11, 16), zone }
}

/** Returns the UTC offset that an ISO 8601 date is written with, in minutes, or null if it has none. */
export function isoOffsetMinutes(iso: string): number | null {
  const [ending, sign, hours, minutes] = /(?:Z|([+-])(\d\d):(\d\d))$/.exec(iso) ?? []
  if (ending === undefined) return null
  if (ending === 'Z') return 0
  return (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -1 : 1)
}

/**
 * Returns the time zone for editing a stored release: `preferred` if it has the release's UTC offset,
 * otherwise another zone with that offset.
 */
export function releaseZoneOf(iso: string | null | undefined, preferred: string = localZone()): string {
  const instant = toTimestamp(iso)
  const offset = iso ? isoOffsetMinutes(iso) : null
  if (instant === null || offset === null) return preferred
  const hasSameOffset = (zone: string) => zoneOffsetMinutes(zone, instant) === offset
  if (isTimeZone(preferred) && hasSameOffset(preferred)) return preferred
  return releaseZones(preferred).find(hasSameOffset) ?? (isTimeZone(preferred) ? preferred : 'UTC')
}

/** Formats a release for display. `locale` is a language tag. Returns an invalid date unchanged. */
export function releaseLabelOf<Iso extends string | null | undefined>(
  iso: Iso,
  zone: string,
  { locale = 'en-US', short = false }: Readonly<{ locale?: string; short?: boolean }> = {},
): Iso | string {
  const instant = toTimestamp(iso)
  if (instant === null) return iso
  const timeZone = isTimeZone(zone) ? zone : 'UTC'
  const label = new Intl.DateTimeFormat(locale, {
    timeZone,
    hourCycle: 'h23',
    month: 'short',
    day: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
    ...(!short && { weekday: 'short', year: 'numeric' }),
  }).format(instant)
  return short ? label : `${label} · ${zoneLabel(timeZone, instant)}`
}

/** Returns the first full hour that is at least an hour away. */
export const nextReleaseHourIso = (now: number = Date.now()): string =>
  new Date(Math.ceil((now + HOUR) / HOUR) * HOUR).toISOString()

const PENDING: Phrase = {
  en: 'Release date to be announced',
  ko: '공개일 미정',
  ja: '公開日は未定',
  'zh-Hant': '上線日期待公布',
  'zh-Hans': '上线日期待公布',
  pt: 'Data de lançamento a confirmar',
  es: 'Fecha de estreno por anunciar',
}

export const releaseDatePendingLabel = (locale: UiLocale): string => phrase(PENDING, locale)
