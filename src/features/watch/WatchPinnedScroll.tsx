import type { ReactNode } from 'react'
import { WatchScroll } from '@/features/playback/WatchScroll'
import { usePinnedScroll } from './useWatchScroll'

interface WatchPinnedScrollProps {
  testID?: string
  children?: ReactNode
}

/** The scrolling content below a player or stage that stays in place. */
export function WatchPinnedScroll({ testID, children }: WatchPinnedScrollProps) {
  const { list, scrollGesture, onScroll, bottom } = usePinnedScroll()
  return (
    <WatchScroll
      ref={list}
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
