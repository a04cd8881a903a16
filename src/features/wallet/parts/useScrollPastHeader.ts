import { useRef } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/**
 * Scrolls a page so that the content below its header is at the top. Repeats this when the header grows,
 * until the viewer touches the page.
 */
export function useScrollPastHeader(wanted: boolean) {
  const page = useRef<ScrollView>(null)
  const place = useRef<number | null>(null)
  const touched = useRef(false)
  const settle = () => {
    if (wanted && !touched.current && place.current !== null) {
      page.current?.scrollTo({ y: place.current, animated: false })
    }
  }
  return {
    pageProps: {
      ref: page,
      onContentSizeChange: settle,
      onTouchStart: () => void (touched.current = true),
    },
    onHead: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      place.current = layout.y + layout.height
      settle()
    },
  }
}
