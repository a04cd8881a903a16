import { useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent } from 'react-native'
import { createScrollEnd } from '@/rules/design/createScrollEnd'

type ScrollPlace = Pick<NativeScrollEvent, 'contentOffset' | 'layoutMeasurement' | 'contentSize'>

const MEASURED_MS = 50

/**
 * The rows that a list has just brought along are measured in the next frame, and their height arrives a little later:
 * until then the page passes for as short as it was without them.
 */
function afterLayout(measured: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(() => {
      timer = setTimeout(measured, MEASURED_MS)
    })
  })
  return () => {
    cancelAnimationFrame(frame)
    clearTimeout(timer)
  }
}

function newSource() {
  const { subscribe, update } = createScrollEnd(afterLayout)
  return {
    subscribe,
    /** For the page's scroll view. */
    scrollProps: {
      scrollEventThrottle: 100,
      onScroll: ({ nativeEvent }: { nativeEvent: ScrollPlace }) =>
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

/** For a page that tells the lists inside it when its end is near. */
export function useScrollEndSource() {
  const [source] = useState(newSource)
  return source
}
