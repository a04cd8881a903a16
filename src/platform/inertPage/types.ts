import type { ReactNode } from 'react'
import type { ViewProps } from 'react-native'

export interface InertPageProps {
  /** True while another page covers this one, even if this one is still partly visible. */
  covered: boolean
  children: ReactNode
}

export interface InertViewProps extends ViewProps {
  /** True while a panel covers this part of the page. */
  covered: boolean
}
