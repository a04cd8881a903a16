import { useEffect, useState } from 'react'
import { keyboard, keyboardHeight } from '@/platform/keyboard'

/** Returns how much of the window the open keyboard covers. For animations use `keyboardHeight`. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(() => (keyboard.isOpen() ? keyboardHeight.get() : 0))
  useEffect(() => keyboard.onSettled(setHeight), [])
  return height
}
