import type { NativeTouchEvent } from 'react-native'

/** Returns where a press touched the screen, or null for keys and screen readers, which report no place. */
export function touchPosition({ nativeEvent }: { nativeEvent?: NativeTouchEvent }): NativeTouchEvent | null {
  const { pageX, pageY } = nativeEvent ?? {}
  return nativeEvent && Number.isFinite(pageX) && (pageX !== 0 || pageY !== 0) ? nativeEvent : null
}
