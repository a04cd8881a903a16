import { useEffect, useState } from 'react'
import { keyboard, keyboardHeight } from '@/platform/keyboard'

/** How much of the window the keyboard covers once it rests. What moves with it reads `keyboardHeight` instead. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(() => (keyboard.isUp() ? keyboardHeight.get() : 0))
  useEffect(() => keyboard.onRest(setHeight), [])
  return height
}
