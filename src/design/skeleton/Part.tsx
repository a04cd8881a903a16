import { Children, useLayoutEffect, useRef, type ReactNode } from 'react'
import { View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native'
import { underFinger } from '@/platform/underFinger'
import { usePageInFront } from '../screen/PageInFront'
import { FadingIn } from './FadingIn'
import { useArrival } from './useArrival'

interface PartProps {
  ready: boolean
  /** Stands in for it, as high as what comes. What is known already, such as a heading, is there and does not pulse. */
  skeleton: ReactNode
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/**
 * A part of a page that the rest does not wait for. Where what comes late has another height than its skeleton, so that
 * it moves what stands below, no tap counts that was on its way there.
 */
export function Part({ ready, skeleton, style, children }: PartProps) {
  const late = useArrival(ready)
  /** The height of the skeleton. */
  const kept = useRef(0)
  const placed = useRef(false)
  /** Below another page nobody taps. */
  const inFront = usePageInFront()

  function onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (!ready) return void (kept.current = layout.height)
    const moves = late && !placed.current && Math.abs(layout.height - kept.current) > 1
    if (moves && inFront) underFinger.changed('uninvited')
    placed.current = true
  }
  /** It takes no place of its own, nor a gap between its neighbours. */
  const nothing = Children.toArray(ready ? children : skeleton).length === 0
  useLayoutEffect(() => {
    if (nothing && kept.current > 1 && inFront) underFinger.changed('uninvited')
    if (nothing) kept.current = 0
  }, [nothing, inFront])
  if (nothing) return null
  return (
    <View onLayout={onLayout}>
      {ready && late ? (
        <FadingIn style={style}>{children}</FadingIn>
      ) : (
        <View style={style}>{ready ? children : skeleton}</View>
      )}
    </View>
  )
}
