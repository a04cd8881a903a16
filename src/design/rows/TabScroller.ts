import { createContext, use, useEffect, useEffectEvent, useRef } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/** How much of the tab before it stays visible. */
const PEEK = 40

/** How a selected tab tells its row where it begins. */
export const TabScroller = createContext<((x: number) => void) | null>(null)

/** A row that scrolls to whichever tab tells it that it is selected. */
export function useTabScroller() {
  const scroller = useRef<ScrollView>(null)
  const scrollToTab = (x: number) => scroller.current?.scrollTo({ x: Math.max(0, x - PEEK), animated: true })
  return { scroller, scrollToTab }
}

/** For one tab or chip: once it is selected, a row that scrolls shows it. The result hears where it lies. */
export function useScrollTabIntoView(selected: boolean) {
  const scrollToTab = use(TabScroller)
  const place = useRef<number>(undefined)
  const come = useEffectEvent(() => {
    if (place.current !== undefined) scrollToTab?.(place.current)
  })
  useEffect(() => {
    if (selected) come()
  }, [selected])
  return ({ nativeEvent }: LayoutChangeEvent) => {
    place.current = nativeEvent.layout.x
    if (selected) scrollToTab?.(place.current)
  }
}
