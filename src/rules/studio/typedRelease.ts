import { releaseIsoOf, releasePartsOf } from './releaseTimes'

/** A year before it is a typing error: the service is younger. */
const FIRST_YEAR = '2000'

/** Stands between two texts that are no instant. No field of one line holds it, and no service takes it. */
const BREAK = '\n'

interface TypedRelease {
  /** An instant, null for an emptied date, or the texts as they are: a draft with them can't be saved. */
  value: string | null
  dateWrong: boolean
  timeWrong: boolean
}

/** What the texts of a release say. Without a time it is midnight, and 9:00 is 09:00. */
export function readTypedRelease({
  date,
  time,
  zone,
}: Readonly<{ date: string; time: string; zone: string }>): TypedRelease {
  if (date === '') return { value: null, dateWrong: false, timeWrong: false }
  const clock = /^\d:/.test(time) ? `0${time}` : time
  const dateWrong = date < FIRST_YEAR || releaseIsoOf({ date, zone }) === null
  const timeWrong = releaseIsoOf({ date: '2026-01-01', time: clock, zone }) === null
  const instant = dateWrong || timeWrong ? null : releaseIsoOf({ date, time: clock, zone })
  return { value: instant ?? `${date}${BREAK}${time}`, dateWrong, timeWrong }
}

/** The texts in which a release is edited, whether or not they are an instant. */
export function releaseTexts(value: string | null, zone: string): Readonly<{ date: string; time: string }> {
  const [date = '', time] = value?.split(BREAK) ?? []
  return time === undefined ? releasePartsOf(value, zone) : { date, time }
}
