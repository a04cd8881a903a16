import { useRef, type ReactNode } from 'react'
import { useWindowDimensions } from 'react-native'
import Animated, { useAnimatedRef } from 'react-native-reanimated'
import { WatchScroll } from '@/features/playback/WatchScroll'
import { usePinnedScroll } from './useWatchScroll'

interface WatchPinnedScrollProps {
  testID?: string
  children?: ReactNode
}

/**
 * What scrolls under a player or stage that stays in place. Whoever has gone down the page while that was on its way
 * stays where they are.
 */
export function WatchPinnedScroll({ testID, children }: WatchPinnedScrollProps) {
  const { scrollGesture, onScroll, scrollY, bottom } = usePinnedScroll()
  const window = useWindowDimensions()
  const list = useAnimatedRef<Animated.ScrollView>()
  /** Where to go; null once they are there. */
  const place = useRef<number | null>(undefined)

  /** A long list is drawn in two steps, and only the second may reach that far. */
  function goOn(_width: number, height: number) {
    if (place.current === undefined) place.current = scrollY.get() || null
    if (place.current === null) return
    list.current?.scrollTo({ y: place.current, animated: false })
    if (height >= place.current + window.height) place.current = null
  }

  return (
    <WatchScroll
      ref={list}
      under
      testID={testID}
      scrollGesture={scrollGesture}
      onScroll={onScroll}
      onContentSizeChange={goOn}
      onScrollBeginDrag={() => void (place.current = null)}
      bottom={bottom}
    >
      {children}
    </WatchScroll>
  )
}
