import { createContext, type ReactNode } from 'react'

type Subscribe = (callback: () => void) => () => void

export const ScrollEndContext = createContext<Subscribe | null>(null)

interface ScrollEndProviderProps {
  subscribe: Subscribe
  children?: ReactNode
}

/** Lets the lists inside a page load more when the viewer reaches the end of the page. */
export const ScrollEndProvider = ({ subscribe, children }: ScrollEndProviderProps) => (
  <ScrollEndContext value={subscribe}>{children}</ScrollEndContext>
)
