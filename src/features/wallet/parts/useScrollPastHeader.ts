import { useRef } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/**
 * Scrolls a page so that the content below its header is at the top. Repeats this when the header grows,
 * until the viewer touches the page.
 */
export function useScrollPastHeader(enabled: boolean) {
  const scrollViewRef = useRef<ScrollView>(null)
  const headerBottom = useRef<number | null>(null)
  const touched = useRef(false)
  const scrollPastHeader = () => {
    if (enabled && !touched.current && headerBottom.current !== null) {
      scrollViewRef.current?.scrollTo({ y: headerBottom.current, animated: false })
    }
  }
  return {
    pageProps: {
      ref: scrollViewRef,
      onContentSizeChange: scrollPastHeader,
      onTouchStart: () => void (touched.current = true),
    },
    onHeaderLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      headerBottom.current = layout.y + layout.height
      scrollPastHeader()
    },
  }
}
