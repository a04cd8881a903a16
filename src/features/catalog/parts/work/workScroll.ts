import { createContext } from 'react'
import type { View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import type { createScrollOffset, PageScroll } from '@/design/screen/pageScroll'

export interface WorkScroll extends PageScroll, Omit<ReturnType<typeof createScrollOffset>, 'move'> {
  /** The scroll offset as a shared value, for animations. */
  y: SharedValue<number>
  /** Height in points that remains for content between the page's header and the tab bar. */
  visibleHeight: number
  /** Calls `tell` with the distance of a view from the top of the page's content. */
  measureTop: (view: View, tell: (y: number) => void) => void
}

/**
 * Lets the components of a work's page read its scroll position and scroll it. Null outside of such a page.
 */
export const WorkScrollContext = createContext<WorkScroll | null>(null)
