import { createContext } from 'react'
import type { View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import type { createScrollPlace, PageScroll } from '@/design/screen/pageScroll'

export interface WorkScroll extends PageScroll, Omit<ReturnType<typeof createScrollPlace>, 'move'> {
  /** The same offset for animations. */
  y: SharedValue<number>
  /** How high the content must be at least that can be scrolled to the top of the window. */
  room: number
  /** Tells how far below the top of the page's content a view stands. */
  topOf: (view: View, tell: (y: number) => void) => void
}

/** The scrolling of a work's page; null outside of one. */
export const WorkScrollContext = createContext<WorkScroll | null>(null)
