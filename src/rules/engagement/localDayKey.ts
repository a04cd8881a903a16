import { twoDigits } from '../twoDigits'

/** Returns the calendar day in the phone's time zone, such as 2026-09-20. */
export const localDayKey = (date: Date): string =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-')
