import { startTransition, use, useEffect, useRef, useState, type ReactNode } from 'react'
import { useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'
import { DeferredViewport } from '../home/DeferredViewport'

/** A block stays rendered up to this distance from the window, in window heights. */
const RENDER_DISTANCE = 2

/** A block measures its position again after this many points of scrolling. */
const MEASURE_EVERY_PT = 200

interface GridBlockProps {
  style: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * A few rows of a long grid. When they are far from the window, an empty box replaces them, which frees the
 * memory of their pictures.
 */
export function GridBlock({ style, children }: GridBlockProps) {
  const viewport = use(DeferredViewport)
  const { height: windowHeight } = useWindowDimensions()
  const viewRef = useRef<View>(null)
  const rowsHeight = useRef(0)
  // Height of the empty box, or null while the rows are rendered.
  const [emptyHeight, setEmptyHeight] = useState<number | null>(null)

  useEffect(() => {
    if (!viewport) return
    let measuredOffset = viewport.offset()
    return viewport.subscribe(() => {
      // A screen reader reads the whole page, so it needs all rows as soon as it is on.
      if (viewport.isScreenReaderOn()) {
        startTransition(() => setEmptyHeight(null))
        return
      }
      const offset = viewport.offset()
      if (Math.abs(offset - measuredOffset) < MEASURE_EVERY_PT) return
      measuredOffset = offset
      viewRef.current?.measureInWindow((_, top, __, viewHeight) => {
        const isNear =
          top < (1 + RENDER_DISTANCE) * windowHeight && top + viewHeight > -RENDER_DISTANCE * windowHeight
        startTransition(() => setEmptyHeight(isNear ? null : rowsHeight.current))
      })
    })
  }, [viewport, windowHeight])

  return (
    <View
      ref={viewRef}
      collapsable={false}
      onLayout={({ nativeEvent }) => {
        rowsHeight.current = nativeEvent.layout.height
      }}
      style={emptyHeight === null ? style : { height: emptyHeight }}
    >
      {emptyHeight === null && children}
    </View>
  )
}
