import { createContext, use } from 'react'
import type { AppRewardSnapshot } from '@/rules/engagement/createAppRewardState'

export interface AppFirstLoginReward {
  /** True when the service gives this reward. */
  enabled: boolean
  state: AppRewardSnapshot
  /** True when the coins were added just now and no page has called `consumeFreshGrant` yet. */
  pendingFreshGrant: boolean
  /** True from the start of a claim until the viewer has closed the notice about its result. */
  pendingNotice: boolean
  /** Checks the reward, and claims it if the viewer is eligible. */
  retry(): Promise<void>
  /** Like `retry`, but a reward that has already been claimed is only checked. */
  refresh(): Promise<void>
  /** Call after a sign-in, to check the reward of the viewer. */
  authenticated(): void
  /** Returns true if the coins were added since the last call. */
  consumeFreshGrant(): boolean
  /** Call when the viewer has closed the notice about the reward. */
  dismissNotice(): void
}

export const AppFirstLoginRewardContext = createContext<AppFirstLoginReward | null>(null)

export function useAppFirstLoginReward(): AppFirstLoginReward {
  const reward = use(AppFirstLoginRewardContext)
  if (!reward) throw new Error('AppFirstLoginRewardProvider is required.')
  return reward
}
