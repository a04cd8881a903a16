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
  const { height: screen } = useWindowDimensions()
  const view = useRef<View>(null)
  const height = useRef(0)
  /** Height of the empty box, or null while the rows are rendered. */
  const [space, setSpace] = useState<number | null>(null)

  useEffect(() => {
    if (!viewport) return
    let seenAt = viewport.offset()
    return viewport.subscribe(() => {
      const offset = viewport.offset()
      if (Math.abs(offset - seenAt) < MEASURE_EVERY_PT) return
      seenAt = offset
      view.current?.measureInWindow((_, top, __, tall) => {
        const near =
          viewport.near(null) ||
          (top < (1 + RENDER_DISTANCE) * screen && top + tall > -RENDER_DISTANCE * screen)
        startTransition(() => setSpace(near ? null : height.current))
      })
    })
  }, [viewport, screen])

  return (
    <View
      ref={view}
      collapsable={false}
      onLayout={({ nativeEvent }) => void (height.current = nativeEvent.layout.height)}
      style={space === null ? style : { height: space }}
    >
      {space === null && children}
    </View>
  )
}
