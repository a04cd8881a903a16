import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { publicConfig } from '@/client/config'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { AttendanceStatus } from '@/contract/attendance'
import { appActivity } from '@/platform/appActivity'
import { device } from '@/platform/device'
import { attendanceTimeZone } from '@/rules/engagement/attendanceTimeZone'
import { attendanceRereadDelay, newerAttendanceStatus } from '@/rules/engagement/nextAttendanceDay'
import { useFirstContentShown } from './firstContent'
import { attendancePath, claimAttendance } from './parts/claimAttendance'
import { AttendanceContext } from './useAttendance'

const MIN_RELOAD_INTERVAL_MS = 30_000

/** The longest delay that `setTimeout` supports. It runs immediately with a longer one. */
const MAX_TIMEOUT_MS = 2 ** 31 - 1

/** Loads the viewer's check-ins once for all pages. */
export function AttendanceProvider({ children }: { children: ReactNode }) {
  const { viewer, ready, config } = useVorda()
  const ask = useAsk()
  const firstContentShown = useFirstContentShown()
  const isEnabled =
    firstContentShown && ready && publicConfig.features.commerce && config?.attendance === true
  const viewerId = isEnabled && viewer ? viewer.id : null
  // Undefined until it is needed, because the first read of the time zone is slow on phones.
  const [timeZone, setTimeZone] = useState<string | null>()
  if (viewerId && timeZone === undefined) setTimeZone(attendanceTimeZone(device.timeZone))
  const read = useRead<'attendance'>(viewerId ? attendancePath(timeZone) : null)

  // The status from the response to a check-in, used until a newer one has loaded.
  const [lastClaim, setLastClaim] = useState<{ viewerId: string; status: AttendanceStatus } | null>(null)
  const claimedStatus = lastClaim && lastClaim.viewerId === viewerId ? lastClaim.status : null
  const status = viewerId ? newerAttendanceStatus(read.data, claimedStatus) : null

  const lastRereadAt = useRef(0)
  const reread = useEffectEvent(() => {
    lastRereadAt.current = Date.now()
    return read.reload()
  })

  useEffect(() => {
    if (!viewerId) return
    return appActivity.onChange(active => {
      // `Math.abs`, because the phone's clock may have been set back.
      if (active && Math.abs(Date.now() - lastRereadAt.current) >= MIN_RELOAD_INTERVAL_MS) void reread()
    })
  }, [viewerId])

  const nextDayAt = status?.nextDayAt
  useEffect(() => {
    if (!viewerId) return
    let cancelled = false
    let timer: ReturnType<typeof setTimeout> | undefined
    /** Rereads when the next day begins, then every minute until the service reports the new day. */
    function scheduleReread() {
      const delay = attendanceRereadDelay({ nextDayAt })
      if (cancelled || delay === null) return
      timer = setTimeout(() => void reread().then(scheduleReread), Math.min(delay, MAX_TIMEOUT_MS))
    }
    scheduleReread()
    return () => {
      cancelled = true
      clearTimeout(timer)
    }
  }, [viewerId, nextDayAt])

  async function claim() {
    const response = await claimAttendance(ask, status, timeZone)
    if (viewer) setLastClaim({ viewerId: viewer.id, status: response.status })
    return response
  }

  const { loading, error, reload } = read
  return <AttendanceContext value={{ status, loading, error, reload, claim }}>{children}</AttendanceContext>
}
