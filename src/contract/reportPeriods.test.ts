import { bucketDates, granularityFor, isCalendarDate } from './reportPeriods'

test('reports have daily values for up to 90 days, weekly ones for up to 366, then monthly ones', () => {
  expect([90, 91, 366, 367].map(granularityFor)).toEqual(['day', 'week', 'week', 'month'])
})

test("a weekly value covers seven days from the report's first date on, a monthly value a calendar month", () => {
  const dates = [28, 29, 30, 31]
    .map(day => `2026-01-${day}`)
    .concat([1, 2, 3, 4, 5].map(day => `2026-02-0${day}`))
  const summary = (granularity: 'week' | 'month') =>
    bucketDates(dates, granularity).map(({ key, from, to, dates: held }) => [key, from, to, held.length])
  expect(summary('week')).toEqual([
    ['2026-01-28', '2026-01-28', '2026-02-03', 7],
    ['2026-02-04', '2026-02-04', '2026-02-05', 2],
  ])
  expect(summary('month')).toEqual([
    ['2026-01', '2026-01-28', '2026-01-31', 4],
    ['2026-02', '2026-02-01', '2026-02-05', 5],
  ])
})

test.each([
  ['2024-02-29', true],
  ['2026-02-29', false],
  ['1900-02-29', false],
  ['2026-04-31', false],
  ['2026-12-31', true],
  ['2026-1-01', false],
])('%s is a calendar date: %s', (text, answer) => {
  expect(isCalendarDate(text)).toBe(answer)
})
