import { instantMs, type InstantValue } from '@/contract/releaseDate'

const DAY_MS = 86_400_000

/** Whether it happened less than a day ago or is still to come. */
export const isWithinDay = (instant: InstantValue, now: Date): boolean =>
  now.getTime() - (instantMs(instant) ?? -Infinity) < DAY_MS

const midnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime()

/** Days on the phone's calendar. A day that lasts 23 or 25 hours counts as one. */
export const daysUntil = (instant: string | Date, now: Date): number =>
  Math.round((midnight(new Date(instant)) - midnight(now)) / DAY_MS)
