import type { ReactNode } from 'react'
import { makeMutable } from 'react-native-reanimated'
import type { Keyboard, KeyboardState } from './types'

export const keyboardHeight = makeMutable(0)
export const keyboardState = makeMutable<KeyboardState>('closed')
const listeners = new Set<(height: number) => void>()
let resting = 0

/** Opens the keyboard at a height in points; 0 closes it. */
export function moveKeyboard(next: number) {
  resting = next
  keyboardHeight.set(next)
  keyboardState.set(next ? 'open' : 'closed')
  listeners.forEach(listener => listener(next))
}

export const keyboard: Keyboard = {
  isUp: () => resting > 0,
  dismiss: () => moveKeyboard(0),
  onRest(listener) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

export const KeyboardProvider = ({ children }: { children?: ReactNode }) => children
