import { createContext, use } from 'react'

export const WatchFoldContext = createContext<(() => void) | null>(null)

/** True while the page folds into the mini player. Only the picture of its video is then shown. */
export const IsWatchFoldingContext = createContext(false)

/** Returns the function that folds the page into the mini player; null outside a `WatchFrame`. */
export const useWatchFold = (): (() => void) | null => use(WatchFoldContext)
