import { useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent } from 'react-native'
import { createScrollEnd } from '@/rules/design/createScrollEnd'

type ScrollPlace = Pick<NativeScrollEvent, 'contentOffset' | 'layoutMeasurement' | 'contentSize'>

function newSource() {
  const { subscribe, update } = createScrollEnd()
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
