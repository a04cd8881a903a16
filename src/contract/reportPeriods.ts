/** The last 7, 28, 90 and 365 days. */
export const LAST_PERIODS = ['last7', 'last28', 'last90', 'last365'] as const

export const PERIOD_PATTERN =
  /^(?:today|yesterday|last(?:7|28|30|90|365)|lifetime|year:\d{4}|month:\d{4}-(?:0[1-9]|1[0-2])|custom)$/

/** Checks the format only. `isCalendarDate` also refuses dates such as 30 February. */
export const DATE_PATTERN = /^\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|[12]\d|3[01])$/

export type Granularity = 'day' | 'week' | 'month'

export interface DateBucket {
  key: string
  from: string
  to: string
  dates: string[]
}

export function granularityFor(days: number): Granularity {
  if (days <= 90) return 'day'
  return days <= 366 ? 'week' : 'month'
}

/** Groups consecutive dates. A week is seven dates from the first date on, not a calendar week. */
export function bucketDates(dates: readonly string[], granularity: Granularity): DateBucket[] {
  const buckets: DateBucket[] = []
  for (const [index, date] of dates.entries()) {
    const key =
      granularity === 'day'
        ? date
        : granularity === 'month'
          ? date.slice(0, 7)
          : (dates[index - (index % 7)] ?? date)
    const lastBucket = buckets.at(-1)
    if (lastBucket?.key === key) {
      lastBucket.dates.push(date)
      lastBucket.to = date
    } else {
      buckets.push({ key, from: date, to: date, dates: [date] })
    }
  }
  return buckets
}

export function isCalendarDate(text: string): boolean {
  if (!DATE_PATTERN.test(text)) return false
  const instant = Date.UTC(Number(text.slice(0, 4)), Number(text.slice(5, 7)) - 1, Number(text.slice(8)))
  return new Date(instant).toISOString().slice(0, 10) === text
}
