import { useRef } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/** Opens a page at one of its parts, and stays there while what stands above it arrives, until the viewer touches it. */
export function useOpenAt(wanted: boolean) {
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
    onPlace: (event: LayoutChangeEvent) => {
      place.current = event.nativeEvent.layout.y
      settle()
    },
  }
}
