import { createContext, use } from 'react'

export const WatchFoldContext = createContext<(() => void) | null>(null)

/** The page is turning into the mini player. What lies over its video stays behind. */
export const WatchFoldingContext = createContext(false)

/** Folds the page away like a pull downwards does; null outside a page that folds. */
export const useWatchFold = (): (() => void) | null => use(WatchFoldContext)
