import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

const heightNow = () => (Keyboard.isVisible() ? (Keyboard.metrics()?.height ?? 0) : 0)

/** How much of the page the keyboard covers. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(heightNow)
  useEffect(() => {
    const follow = () => setHeight(heightNow())
    const listeners = [
      Keyboard.addListener('keyboardDidShow', follow),
      Keyboard.addListener('keyboardDidHide', follow),
    ]
    return () => listeners.forEach(listener => listener.remove())
  }, [])
  return height
}
