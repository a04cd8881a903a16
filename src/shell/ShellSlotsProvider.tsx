import type { ReactNode } from 'react'
import { DeletionPendingNotice } from '@/features/account/DeletionPendingNotice'
import { useMyChannel } from '@/features/account/MyChannelProvider'
import { useAttendanceDue } from '@/features/engagement/useAttendance'
import { ShellSlotsContext } from '@/frame/ShellSlotsContext'

/** Passes elements of features, such as the deletion notice, to the header and the tab bar. */
export function ShellSlotsProvider({ children }: { children: ReactNode }) {
  const { current, loading } = useMyChannel()
  const attendanceDue = useAttendanceDue()
  const slots = {
    deletionNotice: <DeletionPendingNotice />,
    channel: current,
    channelLoading: loading,
    attendanceDue,
  }
  return <ShellSlotsContext value={slots}>{children}</ShellSlotsContext>
}
