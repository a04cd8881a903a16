/** Korea keeps no summer time. */
const AHEAD_MS = 9 * 3_600_000

/** The calendar day of the service, wherever the phone is, such as 2026-09-20. */
export const serviceDayKey = (instant: string): string =>
  new Date(Date.parse(instant) + AHEAD_MS).toISOString().slice(0, 10)
