import { twoDigits } from '../twoDigits'

/** The calendar day where the phone is, such as 2026-09-20. */
export const localDayKey = (date: Date): string =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-')
