import { createContext } from 'react'
import { createStore } from '@/rules/createStore'

/** Keeps how far a page is scrolled for those who must ask for it at once. */
export function createScrollPlace() {
  const { get: offset, subscribe, set: move } = createStore(0)
  return { offset, subscribe, move }
}

export interface PageScroll {
  offset: () => number
  scrollTo: (y: number, animated?: boolean) => void
}

/** The scrolling of the page around; null where nothing inside may move it. */
export const PageScrollContext = createContext<PageScroll | null>(null)
