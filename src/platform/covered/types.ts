import type { ReactNode } from 'react'
import type { ViewProps } from 'react-native'

export interface CoverableProps {
  /** Whether another page lies over this one, which may still show through. */
  covered: boolean
  children: ReactNode
}

export interface CoverablePartProps extends ViewProps {
  /** Whether a panel lies over this part of its page. */
  covered: boolean
}
