import { createContext, use } from 'react'
import type { AttendanceClaim, AttendanceStatus } from '@/contract/attendance'

export interface Attendance {
  /** Null while it is unknown, and for whoever takes no part. */
  status: AttendanceStatus | null
  loading: boolean
  error: string | null
  reload(): Promise<void>
  /** Makes today's check-in. The caller tells of a failure, and lets one run at a time. */
  claim(): Promise<AttendanceClaim>
}

export const AttendanceContext = createContext<Attendance | null>(null)

export function useAttendance(): Attendance {
  const attendance = use(AttendanceContext)
  if (!attendance) throw new Error('AttendanceProvider is required.')
  return attendance
}

/** Whether today's coins still wait for the viewer. */
export function useAttendanceDue(): boolean {
  const { status } = useAttendance()
  return status !== null && !status.claimedToday && status.eligible !== false
}
