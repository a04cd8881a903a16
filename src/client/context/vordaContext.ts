import { createContext } from 'react'
import type { Viewer, PublicConfig } from '@/contract/viewer'
import type { CountForms } from '@/copy/format'
import type { TextFunction } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import type { PausedClipMemory } from '@/rules/shorts/createClipIntents'

/** The viewer, the service's settings and the language, as all screens see them. */
export interface VordaState {
  /** Null for a guest. */
  viewer: Viewer | null
  config: PublicConfig | null
  /** True when the latest attempt to load the session has ended, even if it failed. */
  ready: boolean
  locale: UiLocale
  /**
   * True when the service could not be asked who is signed in. `viewer` may then be null although somebody is
   * signed in.
   */
  uncertain: boolean
  /** Message for the last failure to load the session. */
  error: string | null
  /** Remembers which shorts and episodes the viewer has paused, so that they open paused again. */
  clipIntents: PausedClipMemory
}

export interface VordaActions {
  /** Rejects, and changes nothing, when the service refuses the language. */
  setLocale(locale: UiLocale): Promise<void>
  /**
   * Loads the session again. Never rejects. Resolves to false if it is still unknown who is signed in.
   *
   * Pass 'browser' when the viewer returns from the browser, where they may have signed out or changed the
   * account. In that case, the app is reset.
   */
  refresh(from?: 'browser'): Promise<boolean>
  /** Stores the viewer from the response to a write, so that nothing has to be loaded again. */
  storeViewer(viewer: Viewer): void
  /** Forgets the viewer on this device and loads the session again. */
  resetSession(): void
}

export interface Vorda extends VordaState, VordaActions {
  t: TextFunction
  count(n: number, forms: CountForms): string
}

export const VordaContext = createContext<Vorda | null>(null)
