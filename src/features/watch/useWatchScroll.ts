import { createContext, use } from 'react'
import type Animated from 'react-native-reanimated'
import type { AnimatedRef, ScrollHandlerProcessed } from 'react-native-reanimated'
import type { NativeGesture } from 'react-native-gesture-handler'

/** What `WatchFrame` provides to the list that scrolls below the pinned video. */
export interface PinnedScroll {
  /** Ref of the list. `WatchFrame` uses it to scroll the list back to its top. */
  listRef: AnimatedRef<Animated.ScrollView>
  /** Lets the same drag either scroll the list or shrink the page into the mini player. */
  scrollGesture: NativeGesture
  onScroll: ScrollHandlerProcessed
  /** The bottom safe area inset, in points. */
  bottom: number
  conversationOpen: boolean
  /** Call with true while comments, details or a Thanks dialog are open over the page. */
  setConversationOpen: (open: boolean) => void
}

export const WatchScrollContext = createContext<PinnedScroll | null>(null)

/**
 * Returns what `WatchFrame` provides to the list below a pinned video. Null when no video is pinned, because
 * the whole page then scrolls.
 */
export const useWatchScroll = (): PinnedScroll | null => use(WatchScrollContext)

/** Like `useWatchScroll`, for components that are only rendered below a pinned video. */
export function usePinnedScroll(): PinnedScroll {
  const pinnedScroll = useWatchScroll()
  if (!pinnedScroll) throw new Error('A pinned WatchFrame is missing around this component.')
  return pinnedScroll
}
