import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appColumn } from '@/design/appStyles'
import { inlineStageHeight } from '@/rules/watch/inlineStageHeight'
import { useWatchScroll } from '../useWatchScroll'

/** The aspect ratio of a notice that says why an episode does not play. */
export const NOTICE_ASPECT = 16 / 9

/**
 * Returns the height that a page gives to a video with this aspect ratio. Placeholders use it too, so that
 * the content below doesn't move when the video appears. Without `pageHeight`, the page's height is
 * estimated from the window.
 */
export function useStageHeight(aspect: number, pageHeight: number | null = null): number {
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const pinnedScroll = useWatchScroll()
  return inlineStageHeight({
    // Without a pinned video, the whole page is in the column.
    width: pinnedScroll ? window.width : Math.min(window.width, appColumn.maxWidth),
    available: pageHeight ?? Math.max(0, window.height - insets.top),
    bottom: pinnedScroll?.bottom ?? insets.bottom,
    aspect,
    landscape: aspect >= 1,
  })
}
