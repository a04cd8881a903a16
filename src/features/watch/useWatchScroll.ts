import { createContext, use } from 'react'
import type Animated from 'react-native-reanimated'
import type { AnimatedRef, ScrollHandlerProcessed } from 'react-native-reanimated'
import type { NativeGesture } from 'react-native-gesture-handler'

/** What a `WatchFrame` shares with the list that scrolls below its pinned player or stage. */
export interface PinnedScroll {
  /** The page scrolls this list back to its top. */
  list: AnimatedRef<Animated.ScrollView>
  /** Allows one finger to scroll the list and to fold the page. */
  scrollGesture: NativeGesture
  onScroll: ScrollHandlerProcessed
  /** The bottom safe area inset, in points. */
  bottom: number
  conversationOpen: boolean
  /** Call with true while comments, details or a Thanks dialog are open over the page. */
  setConversationOpen: (open: boolean) => void
}

export const WatchScrollContext = createContext<PinnedScroll | null>(null)

/** Returns null when the whole page scrolls. */
export const useWatchScroll = (): PinnedScroll | null => use(WatchScrollContext)

/** For components that only exist in a pinned `WatchFrame`. */
export function usePinnedScroll(): PinnedScroll {
  const page = useWatchScroll()
  if (!page) throw new Error('This stands only in a pinned WatchFrame.')
  return page
}
