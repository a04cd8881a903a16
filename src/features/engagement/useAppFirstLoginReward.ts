import { createContext, use } from 'react'
import type { AppRewardSnapshot } from '@/rules/engagement/createAppRewardState'

export interface AppFirstLoginReward {
  /** True when the service gives this reward. */
  enabled: boolean
  state: AppRewardSnapshot
  /** True when the coins were granted just now and no page has reacted to it. */
  pendingFreshGrant: boolean
  /** True until the viewer has seen what happened to the reward. */
  pendingNotice: boolean
  /** Checks the reward, and claims it if the viewer is eligible. */
  retry(): Promise<void>
  /** Like `retry`, but doesn't claim again after the reward has been claimed. */
  refresh(): Promise<void>
  /** Call after a sign-in. */
  authenticated(): void
  /** Returns true once for each new grant. */
  consumeFreshGrant(): boolean
  /** Call when the viewer has seen the notice. */
  dismissNotice(): void
}

export const AppFirstLoginRewardContext = createContext<AppFirstLoginReward | null>(null)

/** The reward for the first sign-in in the app. */
export function useAppFirstLoginReward(): AppFirstLoginReward {
  const reward = use(AppFirstLoginRewardContext)
  if (!reward) throw new Error('AppFirstLoginRewardProvider is required.')
  return reward
}
