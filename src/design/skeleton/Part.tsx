import { Children, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { FadingIn } from './FadingIn'
import { useArrival } from './useArrival'

interface PartProps {
  ready: boolean
  /** Stands in for it, as high as what comes. What is known already, such as a heading, is there and does not pulse. */
  skeleton: ReactNode
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A part of a page that the rest does not wait for. */
export function Part({ ready, skeleton, style, children }: PartProps) {
  const late = useArrival(ready)
  const shown = ready ? children : skeleton
  /** It takes no place of its own, nor a gap between its neighbours. */
  if (Children.toArray(shown).length === 0) return null
  return ready && late ? <FadingIn style={style}>{shown}</FadingIn> : <View style={style}>{shown}</View>
}
