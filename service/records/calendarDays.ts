const DAY_MS = 86_400_000

/** The time zone of the service's calendar days, unless an account has set its own. */
export const SERVICE_TIME_ZONE = 'Asia/Seoul'

export function isTimeZone(name: string): boolean {
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone: name }))
  } catch {
    return false // `Intl` throws for an unknown time zone
  }
}

/**
 * Returns the calendar day of `now` in a time zone. `number` counts the days since 1970, and `name` is the
 * date, such as 2026-06-01.
 */
export function calendarDayIn(timeZone: string, now: number) {
  // Swedish dates have the ISO format, without milliseconds: 2026-06-01 09:30:00.
  const localTime = new Date(now).toLocaleString('sv-SE', { timeZone }).replace(' ', 'T')
  const utcOffset = Date.parse(`${localTime}Z`) - Math.floor(now / 1000) * 1000
  const number = Math.floor((now + utcOffset) / DAY_MS)
  return {
    number,
    name: new Date(number * DAY_MS).toISOString().slice(0, 10),
    /** The end of a period of `days` days that starts on this day, as a timestamp in ms. */
    endsAfter: (days: number) => (number + days) * DAY_MS - utcOffset,
  }
}
