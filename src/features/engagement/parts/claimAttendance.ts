import type { Ask } from '@/client/createAsk'
import { readPath } from '@/client/reads'
import type { AttendanceClaim, AttendanceStatus } from '@/contract/attendance'

const ADDRESS = '/api/beta/attendance'

type TimeZone = string | null | undefined

export const attendancePath = (timeZone: TimeZone) =>
  timeZone ? (`${ADDRESS}?timeZone=${encodeURIComponent(timeZone)}` as const) : ADDRESS

/** Checks the viewer in for today. `status` is the status before the check-in. */
export function claimAttendance(ask: Ask, status: AttendanceStatus | null, timeZone: TimeZone) {
  /**
   * Called when the response was lost. Returns what the response would have said, or null if the viewer is
   * not checked in.
   */
  async function ifLost(): Promise<AttendanceClaim | null> {
    const newStatus = await ask<'attendance'>(attendancePath(timeZone))
    const isSameDay = newStatus.day === status?.day
    if (!newStatus.claimedToday || !isSameDay) return null
    const { balance } = await ask<'wallet'>(readPath.wallet)
    const { day, streakDay, todayCoins: coins, expiresAt, rewardBalance } = newStatus
    return { claimed: true, day, streakDay, coins, expiresAt, balance, rewardBalance, status: newStatus }
  }
  const needsTimeZone = status?.timeZoneSet === false
  return ask<'claimAttendance'>(`${ADDRESS}/claims`, {
    body: timeZone && needsTimeZone ? { timeZone } : {},
    ifLost,
  })
}
