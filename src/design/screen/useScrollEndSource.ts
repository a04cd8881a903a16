import { useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent } from 'react-native'
import { createScrollEndObserver } from '@/rules/design/createScrollEndObserver'

type ScrollMetrics = Pick<NativeScrollEvent, 'contentOffset' | 'layoutMeasurement' | 'contentSize'>

/** Time for the height of measured rows to reach `onContentSizeChange`. */
const HEIGHT_DELAY_MS = 50

/**
 * Calls `onMeasured` when the height of new rows should be known. Before that, the page seems shorter than it
 * is. New rows are measured in the next frame, so this waits for the frame after that, and then
 * `HEIGHT_DELAY_MS` for their height to be reported.
 */
function afterLayout(onMeasured: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(() => {
      timer = setTimeout(onMeasured, HEIGHT_DELAY_MS)
    })
  })
  return () => {
    cancelAnimationFrame(frame)
    clearTimeout(timer)
  }
}

function newSource() {
  const { subscribe, update } = createScrollEndObserver(afterLayout)
  return {
    subscribe,
    /** Props of the page's scroll view. */
    scrollProps: {
      scrollEventThrottle: 100,
      onScroll: ({ nativeEvent }: { nativeEvent: ScrollMetrics }) =>
        update({
          offset: nativeEvent.contentOffset.y,
          viewport: nativeEvent.layoutMeasurement.height,
          content: nativeEvent.contentSize.height,
        }),
      onContentSizeChange: (_width: number, content: number) => update({ content }),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => update({ viewport: nativeEvent.layout.height }),
    },
  }
}

/** Returns the props of a page's scroll view, and `subscribe` for its `ScrollEndProvider`. */
export function useScrollEndSource() {
  const [source] = useState(newSource)
  return source
}
