import { createContext, use } from 'react'
import type { PushPreferences, PushPreferencesInput } from '@/contract/pushAndRewards'

/** The account's notification preferences, and the sheet that asks for them. The first answer earns coins. */
export interface PushSetup {
  preferences: PushPreferences | null
  loading: boolean
  error: string | null
  open: boolean
  /** In the stage `rewardError`, the choice is saved, but the reward still has to be claimed. */
  stage: 'choices' | 'success' | 'rewardError'
  busyAction: 'save' | 'claim' | null
  busy: boolean
  /** Says what the viewer has just agreed to or declined. */
  notice: string | null
  /** True when closing the sheet opens the phone's permission dialog. */
  askOnClose: boolean
  reload(): Promise<void>
  save(choices: PushPreferencesInput): Promise<void>
  confirmAll(): Promise<void>
  update(choices: PushPreferencesInput): Promise<void>
  claim(): Promise<void>
  show(): void
  close(): void
  enable(): void
  hidden(): void
}

export const PushSetupContext = createContext<PushSetup | null>(null)

/** Null outside `PushSetupProvider`. */
export const usePushSetup = () => use(PushSetupContext)
