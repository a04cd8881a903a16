import { createContext, use } from 'react'
import type { AppRewardSnapshot } from '@/rules/engagement/createAppRewardState'

export interface AppFirstLoginReward {
  /** The service gives such a reward at all. */
  enabled: boolean
  state: AppRewardSnapshot
  /** The coins came just now, and nobody has been told. */
  pendingFreshGrant: boolean
  /** The viewer is still to be told what became of the reward. */
  pendingNotice: boolean
  /** Checks, and claims where the viewer may. */
  retry(): Promise<void>
  /** The same, but only checks once the coins are there. */
  refresh(): Promise<void>
  /** The viewer has just signed in. */
  authenticated(): void
  /** True once for each grant. */
  consumeFreshGrant(): boolean
  /** The viewer has been told. */
  dismissNotice(): void
}

export const AppFirstLoginRewardContext = createContext<AppFirstLoginReward | null>(null)

/** The coins for the first sign-in in the app. */
export function useAppFirstLoginReward(): AppFirstLoginReward {
  const reward = use(AppFirstLoginRewardContext)
  if (!reward) throw new Error('AppFirstLoginRewardProvider is required.')
  return reward
}
