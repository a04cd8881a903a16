import type { UiLocale } from '@/copy/locales'
import type { AttendanceStatus } from '@/contract/attendance'
import { phrase, type Phrase } from '../phrase'
import { toTimestamp } from '@/contract/releaseDate'

type DayEnd = Readonly<Pick<AttendanceStatus, 'nextDayAt'>>

const MINUTE_MS = 60_000
const DAY_MS = 86_400_000

export function msUntilNextAttendanceDay(
  { nextDayAt }: DayEnd,
  now: Date | number = Date.now(),
): number | null {
  const nextDayStart = toTimestamp(nextDayAt)
  return nextDayStart === null ? null : Math.max(0, nextDayStart - Number(now))
}

/**
 * Returns how many milliseconds to wait before the check-in status is loaded again. Waits until one second
 * after the next day begins, or a minute if that time has already passed.
 */
export function attendanceRereadDelay(status: DayEnd, now: Date | number = Date.now()): number | null {
  const remainingMs = msUntilNextAttendanceDay(status, now)
  if (remainingMs === null) return null
  return remainingMs > 0 ? remainingMs + 1000 : MINUTE_MS
}

/** Returns the current attendance day by the phone's clock, even if the status of the new day has not loaded yet. */
export function currentAttendanceDay(
  { day, nextDayAt }: DayEnd & Pick<AttendanceStatus, 'day'>,
  now = Date.now(),
): string {
  const [dayStart, nextDayStart] = [toTimestamp(day), toTimestamp(nextDayAt)]
  if (dayStart === null || nextDayStart === null || now < nextDayStart) return day
  const daysLater = 1 + Math.floor((now - nextDayStart) / DAY_MS)
  return new Date(dayStart + daysLater * DAY_MS).toISOString().slice(0, 10)
}

const IN_MINUTES: Phrase = {
  en: 'Next check-in in {n} min',
  ko: '다음 출석까지 {n}분',
  ja: '次のログインボーナスまで{n}分',
  'zh-Hant': '{n} 分鐘後可再次簽到',
  'zh-Hans': '{n} 分钟后可再次签到',
  pt: 'Próxima presença em {n} min',
  es: 'Próxima asistencia en {n} min',
}

const IN_HOURS: Phrase = {
  en: 'Next check-in in {n}h',
  ko: '다음 출석까지 {n}시간',
  ja: '次のログインボーナスまで{n}時間',
  'zh-Hant': '{n} 小時後可再次簽到',
  'zh-Hans': '{n} 小时后可再次签到',
  pt: 'Próxima presença em {n} h',
  es: 'Próxima asistencia en {n} h',
}

export function nextAttendanceCountdown(
  status: DayEnd,
  locale: UiLocale,
  now: Date | number = Date.now(),
): string | null {
  const remainingMs = msUntilNextAttendanceDay(status, now)
  if (remainingMs === null) return null
  const minutes = Math.max(1, Math.ceil(remainingMs / MINUTE_MS))
  return minutes < 60
    ? phrase(IN_MINUTES, locale, { n: minutes })
    : phrase(IN_HOURS, locale, { n: Math.floor(minutes / 60) })
}

type DayState = Readonly<Pick<AttendanceStatus, 'day' | 'claimedToday'>>

/** Returns the newer of two statuses. On the same day, a status with a check-in wins. */
export function newerAttendanceStatus<Status extends DayState>(
  a: Status | null | undefined,
  b: Status | null | undefined,
): Status | null {
  if (!a || !b) return a ?? b ?? null
  if (a.day !== b.day) return a.day > b.day ? a : b
  return a.claimedToday ? a : b
}
