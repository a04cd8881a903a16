import { useState } from 'react'
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native'

/**
 * Returns a view's width and its `onLayout`. Until the first layout, the width is that of the window minus
 * `margin` on both sides.
 */
export function useMeasuredWidth(margin = 0) {
  const { width: window } = useWindowDimensions()
  const [measured, setMeasured] = useState(0)
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setMeasured(nativeEvent.layout.width)
  return { width: measured || window - 2 * margin, onLayout }
}
