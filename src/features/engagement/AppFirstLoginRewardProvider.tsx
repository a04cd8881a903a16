import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { askAs } from '@/client/ask'
import { retryQueue } from '@/client/retryQueue'
import { useVorda } from '@/client/useVorda'
import { appActivity } from '@/platform/appActivity'
import { device } from '@/platform/device'
import { secureStore } from '@/platform/secureStore'
import { useFirstContentShown } from './firstContent'
import { createFirstLoginReward } from './parts/createFirstLoginReward'
import { AppFirstLoginRewardContext } from './useAppFirstLoginReward'

const create = () =>
  createFirstLoginReward({ askAs, store: secureStore, calendarTimeZone: () => device.timeZone(), retryQueue })

/** Checks and claims the coins that each account gets for its first sign-in in the app. */
export function AppFirstLoginRewardProvider({ children }: { children: ReactNode }) {
  const { viewer, ready, config } = useVorda()
  const firstContentShown = useFirstContentShown()
  const enabled = config?.appLoginReward === true
  // Accounts that are scheduled for deletion get no reward.
  const viewerId =
    enabled && ready && firstContentShown && viewer && !viewer.deletionScheduledFor ? viewer.id : null
  const [reward] = useState(create)
  const { state, pendingFreshGrant, pendingNotice } = useSyncExternalStore(
    reward.subscribe,
    reward.get,
    reward.get,
  )

  useEffect(() => {
    void reward.setViewer(viewerId)
    return () => void reward.setViewer(null)
  }, [reward, viewerId])

  useEffect(() => {
    if (viewerId === null) return
    return appActivity.onForeground(() => void reward.refresh())
  }, [reward, viewerId])

  // After a change of viewer, `state` belongs to the previous one until the first effect has run.
  const isCurrent = viewerId !== null && state.viewerId === viewerId
  const { retry, refresh, consumeFreshGrant, dismissNotice } = reward
  return (
    <AppFirstLoginRewardContext
      value={{
        enabled,
        state: isCurrent ? state : { viewerId, phase: viewerId === null ? 'idle' : 'checking', status: null },
        pendingFreshGrant: isCurrent && pendingFreshGrant,
        pendingNotice: isCurrent && pendingNotice,
        retry,
        refresh,
        consumeFreshGrant,
        dismissNotice,
        // Call after a sign-in. If the same viewer has signed in again, checks their reward again.
        authenticated: () => reward.authenticated(viewerId),
      }}
    >
      {children}
    </AppFirstLoginRewardContext>
  )
}
