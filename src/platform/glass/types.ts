import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** Holds what shines through the glass that floats over the same page. The glass itself stands outside it. */
export interface GlassGroundProps {
  /** The key of the page's route. */
  page: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

export interface GlassProps {
  page: string
  /** How much it blurs, from 1 to 100. */
  intensity: number
  style?: StyleProp<ViewStyle>
}

/** Whether glass over this page can be seen through; where it cannot, draw something solid instead. */
export type UseGlass = (page: string) => boolean
