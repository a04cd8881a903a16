import { createContext, use } from 'react'

export const WatchFoldContext = createContext<(() => void) | null>(null)

/** True while the page shrinks into the mini player. The page then shows the video without its controls. */
export const IsWatchFoldingContext = createContext(false)

/** Returns the function that shrinks the page into the mini player; null outside a `WatchFrame`. */
export const useWatchFold = (): (() => void) | null => use(WatchFoldContext)
