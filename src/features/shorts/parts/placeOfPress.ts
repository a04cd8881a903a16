import type { NativeTouchEvent } from 'react-native'

/** Keys and screen readers press without a place: that comes as no touch, or as one in the window's corner. */
export function placeOfPress({ nativeEvent }: { nativeEvent?: NativeTouchEvent }): NativeTouchEvent | null {
  const { pageX, pageY } = nativeEvent ?? {}
  return nativeEvent && Number.isFinite(pageX) && (pageX !== 0 || pageY !== 0) ? nativeEvent : null
}
