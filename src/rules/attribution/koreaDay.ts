import { twoDigits } from '../twoDigits'

const KOREA_OFFSET_MS = 9 * 3_600_000

/** Korea has no daylight saving time, so its date is always that of UTC plus nine hours. */
function koreaDate(instant: Date | number): readonly [year: string, month: string, day: string] {
  const date = new Date(Number(instant) + KOREA_OFFSET_MS)
  const parts = [date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate()]
  const [year = '', month = '', day = ''] = parts.map(twoDigits)
  return [year.padStart(4, '0'), month, day]
}

/** The date in the format of campaign names, such as 250131 for 31 January 2025. */
export const kstYymmdd = (instant: Date | number) => koreaDate(instant).join('').slice(-6)
/** The month in the format of campaign names, such as 2501 for January 2025. */
export const kstYymm = (instant: Date | number) => kstYymmdd(instant).slice(0, 4)
export const kstDay = (instant: Date | number) => koreaDate(instant).join('-')
