import type { ReactNode } from 'react'
import { useFootCover } from '@/design/screen/footCover'
import { DeletionPendingNotice } from '@/features/account/DeletionPendingNotice'
import { useMyChannel } from '@/features/account/MyChannelProvider'
import { useAttendanceDue } from '@/features/engagement/useAttendance'
import { ShellFillContext } from '../frame/shellFill'

/** Puts into header and tab bar what features know. */
export function ShellFilling({ children }: { children: ReactNode }) {
  const { current, loading } = useMyChannel()
  const attendanceDue = useAttendanceDue()
  const covered = useFootCover() > 0
  const fill = {
    deletionNotice: covered ? null : <DeletionPendingNotice />,
    channel: current,
    channelLoading: loading,
    attendanceDue,
  }
  return <ShellFillContext value={fill}>{children}</ShellFillContext>
}
