import type { ReactNode } from 'react'

export interface GradientMaskProps {
  width: number
  height: number
  /** Opacity by height, from the top down. `at` is a share of the height, from 0 to 1. */
  stops: readonly Readonly<{ at: number; opacity: number }>[]
  children?: ReactNode
}
