import { createContext } from 'react'
import { createStore } from '@/rules/createStore'

/** Stores how far a page is scrolled, so that it can be read at any time without a render. */
export function createScrollOffset() {
  const { get: offset, subscribe, set: move } = createStore(0)
  return { offset, subscribe, move }
}

export interface PageScroll {
  offset: () => number
  scrollTo: (y: number, animated?: boolean) => void
}

/** The scroll position of the surrounding page. Null where the content must not scroll the page. */
export const PageScrollContext = createContext<PageScroll | null>(null)
