import type { NativeTouchEvent } from 'react-native'

/**
 * Returns where a press touched the screen. Returns null for a press by key or screen reader, which has no
 * position.
 */
export function touchPosition({ nativeEvent }: { nativeEvent?: NativeTouchEvent }): NativeTouchEvent | null {
  const { pageX, pageY } = nativeEvent ?? {}
  return nativeEvent && Number.isFinite(pageX) && (pageX !== 0 || pageY !== 0) ? nativeEvent : null
}
