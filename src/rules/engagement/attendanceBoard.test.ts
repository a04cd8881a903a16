import { ATTENDANCE_LADDER } from '@/contract/attendance'
import { attendanceBoard, attendanceCycleCompleted, attendanceGoal } from './attendanceBoard'

const ladder = [...ATTENDANCE_LADDER]

test('marks each day of the cycle as done, today or in the future', () => {
  const board = attendanceBoard({ ladder, streakDay: 3, claimedDays: [1, 2, 3] })
  expect(board.map(({ state }) => state).join(' ')).toBe('done done today future future future future')
  expect(board[6]).toEqual({ day: 7, coins: 60, state: 'future', last: true })
})

test.each([
  [3, false, 'days', 4],
  [6, true, 'tomorrow', 1],
  [7, false, 'today', 0],
  [7, true, 'done', 0],
])(
  'on day %i with claimedToday %s, the bonus phase is "%s" and %i days are left',
  (streakDay, claimedToday, phase, daysLeft) => {
    const goal = attendanceGoal({ ladder, streakDay, claimedToday, claimedDays: [1, 2] })
    expect(goal).toEqual({ collected: 20, total: 140, bonus: 60, phase, daysLeft })
  },
)

test('returns the coins for all days of the board only after a successful check-in on the last day', () => {
  const claim = { claimed: true, streakDay: 7, status: { ladder } }
  expect(attendanceCycleCompleted(claim)).toBe(140)
  expect(attendanceCycleCompleted({ ...claim, claimed: false })).toBeNull()
  expect(attendanceCycleCompleted({ ...claim, streakDay: 6 })).toBeNull()
})
