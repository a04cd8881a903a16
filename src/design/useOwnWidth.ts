import { useState } from 'react'
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native'

/** The width of a view that leaves `margin` free at each side: until it is laid out, what the window gives it. */
export function useOwnWidth(margin = 0) {
  const { width: window } = useWindowDimensions()
  const [measured, setMeasured] = useState(0)
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setMeasured(nativeEvent.layout.width)
  return { width: measured || window - 2 * margin, onLayout }
}
