import { startTransition, use, useEffect, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { DeferredViewport } from './DeferredViewport'

interface DeferredSectionProps {
  /** Number of sections above this one. The sections render from the top down. */
  sectionsAbove?: number
  /** Approximate height of the section, in points. */
  estimatedHeight: number
  children?: ReactNode
}

/** Height of a shelf's title, in points. */
const TITLE_HEIGHT = 64

/** A part of a long page. It shows a grey placeholder until it is first scrolled near the window. */
export function DeferredSection({ sectionsAbove = 0, estimatedHeight, children }: DeferredSectionProps) {
  const viewport = use(DeferredViewport)
  // Without a `DeferredViewport`, the section renders at once.
  const [isRevealed, setIsRevealed] = useState(!viewport)
  const top = useRef<number | null>(null)

  useEffect(() => {
    if (isRevealed || !viewport) return
    const revealIfNear = () => {
      if (!viewport.near(top.current, sectionsAbove)) return
      // A visible section renders at once. In a transition, it might have to wait until the viewer stops
      // scrolling.
      if (viewport.inSight(top.current)) setIsRevealed(true)
      else startTransition(() => setIsRevealed(true))
    }
    revealIfNear()
    return viewport.subscribe(revealIfNear)
  }, [isRevealed, viewport, sectionsAbove])

  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    top.current = layout.y
    // In a React transition, so that rendering the section doesn't interrupt scrolling. If the section is
    // visible, the next scroll event renders it at once.
    if (viewport?.near(layout.y, sectionsAbove)) startTransition(() => setIsRevealed(true))
  }

  return (
    <View
      onLayout={measure}
      // `styles.ground` leaves the height of the title free above the placeholder.
      style={!isRevealed && [styles.ground, { height: estimatedHeight - TITLE_HEIGHT }]}
    >
      {isRevealed && children}
    </View>
  )
}

const { root } = vordaTheme.component.skeleton.base.enabled

const styles = StyleSheet.create({
  /**
   * The grey placeholder reaches the window's right edge, like a row of cards. The section's own view draws
   * it, because one more view for each section would slow down the start of the app.
   */
  ground: {
    marginTop: TITLE_HEIGHT,
    marginLeft: web.gutter,
    borderTopLeftRadius: theme.space[10],
    borderBottomLeftRadius: theme.space[10],
    backgroundColor: root.color,
  },
})
