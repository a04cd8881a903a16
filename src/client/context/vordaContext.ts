import { createContext } from 'react'
import type { Viewer, PublicConfig } from '@/contract/viewer'
import type { CountForms } from '@/copy/format'
import type { TextFunction } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import type { ClipIntents } from '@/rules/shorts/createClipIntents'

/** What every screen may know of the person and of the service. */
export interface VordaState {
  /** Null for a guest. */
  viewer: Viewer | null
  config: PublicConfig | null
  /** Whether the newest read of the session has ended, in whatever way. */
  ready: boolean
  locale: UiLocale
  /** Nobody could be asked who this is: without a viewer it may still be somebody who is signed in. */
  uncertain: boolean
  /** The sentence of the last failure to read the session. */
  error: string | null
  /** Which episodes the viewer has paused: they open paused again. */
  clipIntents: ClipIntents
}

export interface VordaActions {
  /** Fails, and changes nothing, when the service does not take the viewer's choice. */
  setLocale(locale: UiLocale): Promise<void>
  /**
   * Reads the session anew. Never fails; false when nobody could be asked who is signed in. Any page of the web can
   * send somebody here `from` the browser: whoever was here before is forgotten once it is another person, or nobody.
   */
  refresh(from?: 'browser'): Promise<boolean>
  /** Takes over what a write has answered of the viewer, so that nothing has to be read first to be true. */
  keepViewer(viewer: Viewer): void
  /** Forgets the person on this device. */
  resetSession(): void
}

export interface Vorda extends VordaState, VordaActions {
  t: TextFunction
  count(n: number, forms: CountForms): string
}

export const VordaContext = createContext<Vorda | null>(null)
