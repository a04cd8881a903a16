import type { ReactNode } from 'react'

export interface AppWindowProps {
  /** False puts the window away together with everything that was written in it. */
  shown: boolean
  /** The back button, or Escape in a browser. */
  onBack: () => void
  onShown?: () => void
  children?: ReactNode
}
