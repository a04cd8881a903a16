import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { inlineStageHeight } from '@/rules/watch/inlineStageHeight'
import { useWatchScroll } from '../useWatchScroll'

/** The shape of what says why an episode does not play. */
export const NOTICE_ASPECT = 16 / 9

/**
 * How high a video of the given shape stands in its page. What waits for the video is as high, so that the page
 * below stays in place. `measured` is the height of the page, once it is known.
 */
export function useStageHeight(aspect: number, measured: number | null = null): number {
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const page = useWatchScroll()
  return inlineStageHeight({
    width: window.width,
    available: measured ?? Math.max(0, window.height - insets.top),
    bottom: page?.bottom ?? insets.bottom,
    aspect,
    landscape: aspect >= 1,
  })
}
