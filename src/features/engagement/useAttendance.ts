import { createContext, use } from 'react'
import type { AttendanceClaim, AttendanceStatus } from '@/contract/attendance'

export interface Attendance {
  /** Null until loaded, for guests, and where check-ins are turned off. */
  status: AttendanceStatus | null
  loading: boolean
  error: string | null
  reload(): Promise<void>
  /** Checks in for today. Rejects on failure. The caller must not call it again while it runs. */
  claim(): Promise<AttendanceClaim>
}

export const AttendanceContext = createContext<Attendance | null>(null)

export function useAttendance(): Attendance {
  const attendance = use(AttendanceContext)
  if (!attendance) throw new Error('AttendanceProvider is required.')
  return attendance
}

/** Returns whether the viewer can still collect today's coins. */
export function useAttendanceDue(): boolean {
  const { status } = useAttendance()
  return status !== null && !status.claimedToday && status.eligible !== false
}
