import type { ReactNode } from 'react'
import type { ViewProps } from 'react-native'

export interface InertPageProps {
  /** Whether another page lies over this one, which may still show through. */
  covered: boolean
  children: ReactNode
}

export interface InertViewProps extends ViewProps {
  /** Whether a panel lies over this part of its page. */
  covered: boolean
}
