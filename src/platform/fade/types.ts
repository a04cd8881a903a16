import type { ReactNode } from 'react'

export interface FadeProps {
  width: number
  height: number
  /** How much shows at which share of the height, from the top down. */
  stops: readonly Readonly<{ at: number; opacity: number }>[]
  children?: ReactNode
}
