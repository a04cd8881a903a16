import type { ReactNode } from 'react'

export interface AppWindowProps {
  /** False puts the window away together with everything that was written in it. */
  shown: boolean
  /** It came up by itself, and takes no tap that was on its way to the page. */
  uninvited?: boolean
  /** The back button, or Escape in a browser. */
  onBack: () => void
  onShown?: () => void
  children?: ReactNode
}
