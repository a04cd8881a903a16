import type { ReactNode } from 'react'
import { makeMutable } from 'react-native-reanimated'
import type { Keyboard, KeyboardState } from './types'

export const keyboardHeight = makeMutable(0)
export const keyboardState = makeMutable<KeyboardState>('closed')
const listeners = new Set<(height: number) => void>()
let settledHeight = 0

/** Simulates a keyboard of this height, in points. 0 closes it. */
export function setKeyboardHeight(next: number) {
  settledHeight = next
  keyboardHeight.set(next)
  keyboardState.set(next ? 'open' : 'closed')
  listeners.forEach(listener => listener(next))
}

export const keyboard: Keyboard = {
  isOpen: () => settledHeight > 0,
  dismiss: () => setKeyboardHeight(0),
  onSettled(listener) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

export const KeyboardProvider = ({ children }: { children?: ReactNode }) => children
