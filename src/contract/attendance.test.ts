import { ATTENDANCE_LADDER, ATTENDANCE_LADDER_90, attendanceCoins, attendanceLadderFor } from './attendance'

test('checking in on day 8 gives the same coins as on day 1', () => {
  expect([0, 1, 7, 7.9, 8].map(day => attendanceCoins(day))).toEqual([60, 10, 60, 60, 10])
  expect(attendanceCoins(7, ATTENDANCE_LADDER_90)).toBe(30)
})

test('a seven-day cycle gives 90 instead of 140 coins when a threshold is reached (0: no threshold)', () => {
  expect(attendanceLadderFor(5, 5)).toBe(ATTENDANCE_LADDER_90)
  expect(attendanceLadderFor(4, 5)).toBe(ATTENDANCE_LADDER)
  expect(attendanceLadderFor(5, 0)).toBe(ATTENDANCE_LADDER)
})
