import { releaseIsoOf } from './releaseTimes'

/** A year before it is a typing error: the service is younger. */
const FIRST_YEAR = '2000'

export interface TypedRelease {
  /** Null for an emptied date; undefined while the texts are no instant yet. */
  value: string | null | undefined
  dateWrong: boolean
  timeWrong: boolean
}

/** What the texts of a release say so far. Without a time it is midnight. */
export function readTypedRelease({
  date,
  time,
  zone,
}: Readonly<{ date: string; time: string; zone: string }>): TypedRelease {
  if (date === '') return { value: null, dateWrong: false, timeWrong: false }
  const dateWrong = date < FIRST_YEAR || releaseIsoOf({ date, zone }) === null
  const timeWrong = releaseIsoOf({ date: '2026-01-01', time, zone }) === null
  const value = dateWrong || timeWrong ? undefined : (releaseIsoOf({ date, time, zone }) ?? undefined)
  return { value, dateWrong, timeWrong }
}
