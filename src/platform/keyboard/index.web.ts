import type { ReactNode } from 'react'
import { Keyboard as System } from 'react-native'
import { makeMutable } from 'react-native-reanimated'
import type { Keyboard, KeyboardState } from './types'

/** Minimum height of a keyboard, in points. Anything lower is a toolbar of the browser. */
const MIN_KEYBOARD_HEIGHT = 100

export const keyboardHeight = makeMutable(0)
export const keyboardState = makeMutable<KeyboardState>('closed')
const listeners = new Set<(height: number) => void>()
let settledHeight = 0

/**
 * Browsers report only how much of the page is visible, and only after the keyboard has stopped moving.
 * Zooming in also makes that part smaller, so nothing is measured while the page is zoomed.
 */
function updateHeight() {
  const view = window.visualViewport
  if (!view || view.scale > 1) return
  const coveredHeight = Math.round(window.innerHeight - view.height - view.offsetTop)
  const next = coveredHeight < MIN_KEYBOARD_HEIGHT ? 0 : coveredHeight
  if (next === settledHeight) return
  settledHeight = next
  keyboardHeight.set(next)
  keyboardState.set(next ? 'open' : 'closed')
  listeners.forEach(listener => listener(next))
}
window.visualViewport?.addEventListener('resize', updateHeight)

export const keyboard: Keyboard = {
  isOpen: () => settledHeight > 0,
  dismiss: () => System.dismiss(),
  onSettled(listener) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

export const KeyboardProvider = ({ children }: { children?: ReactNode }) => children
