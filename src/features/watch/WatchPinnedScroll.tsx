import type { ReactNode } from 'react'
import { WatchScroll } from '@/features/playback/WatchScroll'
import { usePinnedScroll } from './useWatchScroll'

interface WatchPinnedScrollProps {
  testID?: string
  children?: ReactNode
}

/** The scrolling content below a video or notice that stays at the top. */
export function WatchPinnedScroll({ testID, children }: WatchPinnedScrollProps) {
  const { listRef, scrollGesture, onScroll, bottom } = usePinnedScroll()
  return (
    <WatchScroll
      ref={listRef}
      under
      testID={testID}
      scrollGesture={scrollGesture}
      onScroll={onScroll}
      bottom={bottom}
    >
      {children}
    </WatchScroll>
  )
}
