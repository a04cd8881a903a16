import { createContext } from 'react'
import type { View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'

/** Keeps how far a page is scrolled for those who must ask for it at once. */
export function createScrollPlace() {
  const listeners = new Set<() => void>()
  let offset = 0
  return {
    offset: () => offset,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    move(to: number) {
      offset = to
      listeners.forEach(listener => listener())
    },
  }
}

export interface WorkScroll extends Omit<ReturnType<typeof createScrollPlace>, 'move'> {
  /** The same offset for animations. */
  y: SharedValue<number>
  scrollTo: (y: number) => void
  /** How high the content must be at least that can be scrolled to the top of the window. */
  room: number
  /** Tells how far below the top of the page's content a view stands. */
  topOf: (view: View, tell: (y: number) => void) => void
}

/** The scrolling of a work's page; null outside of one. */
export const WorkScrollContext = createContext<WorkScroll | null>(null)
