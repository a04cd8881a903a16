import { createContext, type ReactNode } from 'react'

type Subscribe = (callback: () => void) => () => void

export const ScrollEndContext = createContext<Subscribe | null>(null)

interface ScrollEndProviderProps {
  subscribe: Subscribe
  children?: ReactNode
}

/** Hands the end of a page to the lists inside it. */
export const ScrollEndProvider = ({ subscribe, children }: ScrollEndProviderProps) => (
  <ScrollEndContext value={subscribe}>{children}</ScrollEndContext>
)
