import { createContext, use, useEffect, useEffectEvent, useRef } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/** How much of the tab before it stays visible. */
const PEEK = 40

const toTab = (scroller: ScrollView | null, x: number) =>
  scroller?.scrollTo({ x: Math.max(0, x - PEEK), animated: true })

/** How a selected tab tells its row where it begins. */
export const TabScroller = createContext<((x: number) => void) | null>(null)

/** A row that scrolls to whichever tab tells it that it is selected. */
export function useTabScroller() {
  const scroller = useRef<ScrollView>(null)
  return { scroller, scrollToTab: (x: number) => void toTab(scroller.current, x) }
}

/** For one tab or chip: once it is selected, a row that scrolls shows it. The result hears where it lies. */
export function useComesIntoSight(selected: boolean) {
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

/** Scrolls a row of tabs so that the selected one is in sight. */
export function useTabInSight(selected: string) {
  const scroller = useRef<ScrollView>(null)
  const places = useRef(new Map<string, number>())

  function show(tab: string) {
    const x = places.current.get(tab)
    if (x !== undefined) toTab(scroller.current, x)
  }
  const follow = useEffectEvent((tab: string) => show(tab))
  useEffect(() => follow(selected), [selected])

  /** Told by each tab where it lies. */
  function placed(tab: string, { nativeEvent }: LayoutChangeEvent) {
    places.current.set(tab, nativeEvent.layout.x)
    if (tab === selected) show(tab)
  }
  return { scroller, placed }
}
