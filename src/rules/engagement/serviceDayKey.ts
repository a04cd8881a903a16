/** Korea's offset from UTC, which is the same all year. */
const KOREA_OFFSET_MS = 9 * 3_600_000

/** Returns the calendar day in the service's time zone, such as 2026-09-20. */
export const serviceDayKey = (instant: string): string =>
  new Date(Date.parse(instant) + KOREA_OFFSET_MS).toISOString().slice(0, 10)
