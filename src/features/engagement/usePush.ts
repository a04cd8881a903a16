import { createContext, use } from 'react'

/** What screens can read and change about notifications on this phone. */
export interface PushControls {
  permission: 'granted' | 'denied' | 'undetermined'
  /** When this device agreed to promotional notifications, or null. */
  promoConsentAt: string | null
  /** When this device agreed to promotional notifications at night, or null. */
  nightConsentAt: string | null
  /** `setPromo` and `setNight` reject when the choice could not be saved. */
  setPromo(agree: boolean): Promise<void>
  setNight(agree: boolean): Promise<void>
  /** True while the sheet that asks about notifications is open. */
  promptOpen: boolean
  showPrompt(): void
  /** Opens the phone's permission dialog directly, without the app's own sheet. */
  requestPermission(): void
  /**
   * Call after the viewer has followed or saved something. Offers notifications if this phone was never asked
   * about them.
   */
  offerFollow(): void
  openSystemSettings(): void
}

/** Thrown when this phone can't be registered for notifications. The message is already translated. */
export class PushUnavailableError extends Error {}

export const PushContext = createContext<PushControls | null>(null)

/** Null outside `PushProvider`. */
export const usePush = () => use(PushContext)
