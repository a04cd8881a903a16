import { attendanceRereadDelay, newerAttendanceStatus, nextAttendanceCountdown } from './nextAttendanceDay'

const NEXT = '2026-05-09T15:00:00.000Z'

test.each([
  [0, 'Next check-in in 1 min', 60_000],
  [-5000, 'Next check-in in 1 min', 60_000],
  [5000, 'Next check-in in 1 min', 6000],
  [59 * 60_000, 'Next check-in in 59 min', 3_541_000],
  [59.5 * 60_000, 'Next check-in in 1h', 3_571_000],
  [119 * 60_000, 'Next check-in in 1h', 7_141_000],
  [120 * 60_000, 'Next check-in in 2h', 7_201_000],
])('%i ms before the next day: shows "%s" and reloads the status after %i ms', (left, countdown, delay) => {
  const now = Date.parse(NEXT) - left
  expect(nextAttendanceCountdown({ nextDayAt: NEXT }, 'en', now)).toBe(countdown)
  expect(attendanceRereadDelay({ nextDayAt: NEXT }, new Date(now))).toBe(delay)
})

test('shows no countdown when the service names no valid next day', () => {
  expect(nextAttendanceCountdown({}, 'en')).toBeNull()
  expect(attendanceRereadDelay({ nextDayAt: 'soon' })).toBeNull()
})

test('a status without a check-in does not replace one with a check-in on the same day', () => {
  const status = (day: string, claimedToday: boolean) => ({ day, claimedToday })
  const [open, claimed, next] = [
    status('2026-05-08', false),
    status('2026-05-08', true),
    status('2026-05-09', false),
  ]
  expect(newerAttendanceStatus(open, claimed)).toBe(claimed)
  expect(newerAttendanceStatus(claimed, open)).toBe(claimed)
  expect(newerAttendanceStatus(claimed, next)).toBe(next)
  expect(newerAttendanceStatus(open, { ...open })).not.toBe(open)
  expect(newerAttendanceStatus(null, open)).toBe(open)
})
