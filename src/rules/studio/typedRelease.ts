import { releaseIsoOf, releasePartsOf } from './releaseTimes'

/** Earlier years are typing errors, because the service did not exist yet. */
const FIRST_YEAR = '2000'

/**
 * Separates the typed date from the typed time in `TypedRelease.value` while one of them is invalid. A valid
 * value contains no line break.
 */
const SEPARATOR = '\n'

interface TypedRelease {
  /**
   * An ISO 8601 date, or null for an empty date. An invalid release stays as it was typed and cannot be
   * saved.
   */
  value: string | null
  dateWrong: boolean
  timeWrong: boolean
}

/**
 * Converts the texts of the date and time fields. An empty time means midnight, and 9:00 means 09:00. If one
 * of the texts is wrong, `value` contains both as typed, so that the fields can still show them.
 */
export function parseReleaseInput({
  date,
  time,
  zone,
}: Readonly<{ date: string; time: string; zone: string }>): TypedRelease {
  if (date === '') return { value: null, dateWrong: false, timeWrong: false }
  const paddedTime = /^\d:/.test(time) ? `0${time}` : time
  const dateWrong = date < FIRST_YEAR || releaseIsoOf({ date, zone }) === null
  // Checks the time with any valid date, because the typed one may be wrong too.
  const timeWrong = releaseIsoOf({ date: '2026-01-01', time: paddedTime, zone }) === null
  const instant = dateWrong || timeWrong ? null : releaseIsoOf({ date, time: paddedTime, zone })
  return { value: instant ?? `${date}${SEPARATOR}${time}`, dateWrong, timeWrong }
}

/** Returns the texts for the date and time fields, even if the release is invalid. */
export function releaseFieldTexts(
  value: string | null,
  zone: string,
): Readonly<{ date: string; time: string }> {
  const [date = '', time] = value?.split(SEPARATOR) ?? []
  return time === undefined ? releasePartsOf(value, zone) : { date, time }
}
