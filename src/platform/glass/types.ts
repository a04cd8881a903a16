import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** Wraps the content that `Glass` blurs. `Glass` must be on the same page, but not inside this component. */
export interface BlurredContentProps {
  /** The key of the page's route. */
  page: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

export interface GlassProps {
  page: string
  /** Strength of the blur, from 1 to 100. */
  intensity: number
  style?: StyleProp<ViewStyle>
}

/** Returns true when `Glass` over this page is translucent. Otherwise, draw a solid background instead. */
export type UseIsTranslucent = (page: string) => boolean
