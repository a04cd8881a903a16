import { toTimestamp, type InstantValue } from '@/contract/releaseDate'

const DAY_MS = 86_400_000

/** Whether `instant` is in the future or less than a day ago. */
export const isWithinDay = (instant: InstantValue, now: Date): boolean =>
  now.getTime() - (toTimestamp(instant) ?? -Infinity) < DAY_MS

const midnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime()

/**
 * Returns the number of calendar days until `instant`, in the phone's time zone. A day that lasts 23 or 25
 * hours counts as one.
 */
export const daysUntil = (instant: string | Date, now: Date): number =>
  Math.round((midnight(new Date(instant)) - midnight(now)) / DAY_MS)
