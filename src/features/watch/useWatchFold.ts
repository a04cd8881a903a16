import { createContext, use } from 'react'

export const WatchFoldContext = createContext<(() => void) | null>(null)

/** Folds the page away like a pull downwards does; null outside a page that folds. */
export const useWatchFold = (): (() => void) | null => use(WatchFoldContext)
