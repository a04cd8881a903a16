import type { ReactNode } from 'react'

export interface CoverableProps {
  /** Whether another page lies over this one, which may still show through. */
  covered: boolean
  children: ReactNode
}
