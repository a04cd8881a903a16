import { createContext, use } from 'react'
import type { PushPreferences, PushPreferencesInput } from '@/contract/pushAndRewards'

/** Which notifications the account gets, and the sheet that asks for it and pays a reward once. */
export interface PushSetup {
  preferences: PushPreferences | null
  loading: boolean
  error: string | null
  open: boolean
  stage: 'choices' | 'success' | 'rewardError'
  busyAction: 'save' | 'claim' | null
  busy: boolean
  /** What the person has just agreed to or declined. */
  notice: string | null
  /** Closing goes on to the system's own question. */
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

/** Null outside its provider, and before the viewer is known. */
export const usePushSetup = () => use(PushSetupContext)
