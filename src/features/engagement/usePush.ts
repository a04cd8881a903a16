import { createContext, use } from 'react'

/** What screens may know and ask of notifications on this phone. */
export interface Push {
  permission: 'granted' | 'denied' | 'undetermined'
  /** When this device agreed to promotional notifications, or null. */
  promoConsentAt: string | null
  /** When it agreed to them at night, or null. */
  nightConsentAt: string | null
  /** Fails when the service does not take the choice. */
  setPromo(agree: boolean): Promise<void>
  setNight(agree: boolean): Promise<void>
  /** The question whether to be notified is on screen. */
  promptOpen: boolean
  ask(): void
  /** Asks the system at once, without a question of our own before it. */
  requestPermission(): void
  /** After something was followed or saved: offers news of it, unless that was offered lately. */
  offerFollow(): void
  openSystemSettings(): void
}

export const PushContext = createContext<Push | null>(null)

/** Null where there are no notifications. */
export const usePush = () => use(PushContext)
