import { ATTENDANCE_CYCLE_DAYS, type AttendanceClaim, type AttendanceStatus } from '@/contract/attendance'

export type AttendanceCell = Readonly<{
  day: number
  coins: number
  /**
   * Today's cell keeps the state `today` after the check-in. `claimedToday` tells whether the viewer has
   * checked in.
   */
  state: 'today' | 'done' | 'future'
  last: boolean
}>

type Board = Readonly<Pick<AttendanceStatus, 'ladder' | 'streakDay' | 'claimedDays'>>

export function attendanceBoard({ ladder, streakDay, claimedDays }: Board): AttendanceCell[] {
  const stateOf = (day: number) => {
    if (day === streakDay) return 'today'
    return claimedDays.includes(day) ? 'done' : 'future'
  }
  return ladder.map((coins, index) => {
    const day = index + 1
    return { day, coins, state: stateOf(day), last: day === ATTENDANCE_CYCLE_DAYS }
  })
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, coins) => total + coins, 0)

export type AttendanceGoal = Readonly<{
  collected: number
  total: number
  /** Coins for the check-in on the last day of the board. */
  bonus: number
  phase: 'done' | 'today' | 'tomorrow' | 'days'
  daysLeft: number
}>

export function attendanceGoal(status: Board & Pick<AttendanceStatus, 'claimedToday'>): AttendanceGoal {
  const { ladder, streakDay, claimedDays, claimedToday } = status
  const daysLeft = Math.max(0, ATTENDANCE_CYCLE_DAYS - streakDay)
  const lastDayPhase = claimedToday ? 'done' : 'today'
  const earlierPhase = daysLeft === 1 ? 'tomorrow' : 'days'
  return {
    collected: sum(claimedDays.map(day => ladder[day - 1] ?? 0)),
    total: sum(ladder),
    bonus: ladder[ATTENDANCE_CYCLE_DAYS - 1] ?? 0,
    phase: daysLeft === 0 ? lastDayPhase : earlierPhase,
    daysLeft,
  }
}

type CycleClaim = Readonly<Pick<AttendanceClaim, 'claimed' | 'streakDay'>> &
  Readonly<{ status: Readonly<Pick<AttendanceStatus, 'ladder'>> }>

/**
 * If this check-in was the last one on the board, returns the coins for all its days. Otherwise returns null.
 */
export const attendanceCycleCompleted = ({ claimed, streakDay, status }: CycleClaim): number | null =>
  claimed && streakDay === ATTENDANCE_CYCLE_DAYS ? sum(status.ladder) : null
