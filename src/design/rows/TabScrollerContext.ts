import { createContext, use, useEffect, useEffectEvent, useRef } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/** How much of the previous tab stays visible, in points. */
const PEEK = 40

/** Scrolls the surrounding row of tabs to an x position. Null when the row does not scroll. */
export const TabScrollerContext = createContext<((x: number) => void) | null>(null)

/** Returns the ref for a scrolling row of tabs, and the value for its `TabScrollerContext`. */
export function useTabScroller() {
  const scroller = useRef<ScrollView>(null)
  const scrollToTab = (x: number) => scroller.current?.scrollTo({ x: Math.max(0, x - PEEK), animated: true })
  return { scroller, scrollToTab }
}

/** Scrolls a tab or chip into view when it is selected. Returns its `onLayout` handler. */
export function useScrollTabIntoView(selected: boolean) {
  const scrollToTab = use(TabScrollerContext)
  const tabX = useRef<number>(undefined)
  const scrollIntoView = useEffectEvent(() => {
    if (tabX.current !== undefined) scrollToTab?.(tabX.current)
  })
  useEffect(() => {
    if (selected) scrollIntoView()
  }, [selected])
  return ({ nativeEvent }: LayoutChangeEvent) => {
    tabX.current = nativeEvent.layout.x
    if (selected) scrollToTab?.(tabX.current)
  }
}
