import { useState } from 'react'
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native'

/**
 * Returns a view's width and its `onLayout`. Until the first layout, the width is that of the window minus
 * `margin` on both sides.
 */
export function useMeasuredWidth(margin = 0) {
  const { width: windowWidth } = useWindowDimensions()
  const [measuredWidth, setMeasuredWidth] = useState(0)
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setMeasuredWidth(nativeEvent.layout.width)
  return { width: measuredWidth || windowWidth - 2 * margin, onLayout }
}
