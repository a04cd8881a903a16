import { createContext, type ReactNode } from 'react'

/**
 * What features show in the header and the tab bar. It is passed through this context, because this folder
 * must not import features.
 */
interface ShellSlots {
  /** Shown above the tab bar when the viewer's account is about to be deleted. */
  deletionNotice: ReactNode
  /** The channel that the viewer is currently using, or null. */
  channel: Readonly<{ name: string; imageUrl?: string | null }> | null
  channelLoading: boolean
  attendanceDue: boolean
}

export const ShellSlotsContext = createContext<ShellSlots>({
  deletionNotice: null,
  channel: null,
  channelLoading: false,
  attendanceDue: false,
})
