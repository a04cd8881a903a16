import type { ReactNode } from 'react'
import { DeletionPendingNotice } from '@/features/account/DeletionPendingNotice'
import { useMyChannel } from '@/features/account/MyChannelProvider'
import { useAttendanceDue } from '@/features/engagement/useAttendance'
import { ShellFillContext } from '@/frame/shellFill'

/** Puts into header and tab bar what features know. */
export function ShellFilling({ children }: { children: ReactNode }) {
  const { current, loading } = useMyChannel()
  const attendanceDue = useAttendanceDue()
  const fill = {
    deletionNotice: <DeletionPendingNotice />,
    channel: current,
    channelLoading: loading,
    attendanceDue,
  }
  return <ShellFillContext value={fill}>{children}</ShellFillContext>
}
