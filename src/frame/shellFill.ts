import { createContext, type ReactNode } from 'react'

/** What features put into the header and the tab bar, which know none of them. */
interface ShellFill {
  /** Tells somebody whose account is about to be deleted; it stands above the tab bar. */
  deletionNotice: ReactNode
  /** The channel that the viewer works as, or null. */
  channel: Readonly<{ name: string; imageUrl?: string | null }> | null
  channelLoading: boolean
  attendanceDue: boolean
}

export const ShellFillContext = createContext<ShellFill>({
  deletionNotice: null,
  channel: null,
  channelLoading: false,
  attendanceDue: false,
})
