import { Children, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { FadingIn } from './FadingIn'
import { useArrival } from './useArrival'

interface PagePartProps {
  ready: boolean
  /**
   * Shown until `ready`, with the height of the later content. May contain parts that are already known, such
   * as a heading.
   */
  skeleton: ReactNode
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A part of a page that may load later than the rest. */
export function PagePart({ ready, skeleton, style, children }: PagePartProps) {
  const hasArrived = useArrival(ready)
  const content = ready ? children : skeleton
  // Renders no empty view, which would add a gap between its neighbours.
  if (Children.toArray(content).length === 0) return null
  return hasArrived ? <FadingIn style={style}>{content}</FadingIn> : <View style={style}>{content}</View>
}
