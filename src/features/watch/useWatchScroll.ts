import { createContext, use } from 'react'
import type Animated from 'react-native-reanimated'
import type { AnimatedRef, ScrollHandlerProcessed } from 'react-native-reanimated'
import type { NativeGesture } from 'react-native-gesture-handler'

/** What a list below a fixed player or stage shares with the page that holds both. */
export interface PinnedScroll {
  /** The page brings it back to its top. */
  list: AnimatedRef<Animated.ScrollView>
  /** Lets the same finger scroll the list and fold the page. */
  scrollGesture: NativeGesture
  onScroll: ScrollHandlerProcessed
  /** The space that the system's bar takes at the bottom. */
  bottom: number
  conversationOpen: boolean
  /** To be told while comments, details or a Thanks dialog lie over the page. */
  setConversationOpen: (open: boolean) => void
}

export const WatchScrollContext = createContext<PinnedScroll | null>(null)

/** Null where the page scrolls as a whole. */
export const useWatchScroll = (): PinnedScroll | null => use(WatchScrollContext)

/** For what stands only where the video stays in place. */
export function usePinnedScroll(): PinnedScroll {
  const page = useWatchScroll()
  if (!page) throw new Error('This stands only in a pinned WatchFrame.')
  return page
}
