import { startTransition, use, useEffect, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { DeferredViewport } from './DeferredViewport'

/** Renders the section in a React transition, so that it doesn't interrupt scrolling. */
const reveal = (setRevealed: (revealed: true) => void) => startTransition(() => setRevealed(true))

interface DeferredSectionProps {
  /** Number of sections above this one. The sections render from the top down. */
  place?: number
  /** Approximate height of the section, in points. */
  estimatedHeight: number
  children?: ReactNode
}

/** Height of a shelf's title, in points. */
const TITLE_HEIGHT = 64

/** A part of a long page. It shows a grey placeholder until it is first scrolled near the window. */
export function DeferredSection({ place = 0, estimatedHeight, children }: DeferredSectionProps) {
  const viewport = use(DeferredViewport)
  const [revealed, setRevealed] = useState(!viewport)
  const top = useRef<number | null>(null)

  useEffect(() => {
    if (revealed || !viewport) return
    const look = () => {
      if (!viewport.near(top.current, place)) return
      /**
       * A visible section renders at once. In a transition, it might have to wait until the viewer stops
       * scrolling.
       */
      if (viewport.inSight(top.current)) setRevealed(true)
      else reveal(setRevealed)
    }
    look()
    return viewport.subscribe(look)
  }, [revealed, viewport, place])

  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    top.current = layout.y
    if (viewport?.near(layout.y, place)) reveal(setRevealed)
  }

  return (
    <View onLayout={measure} style={!revealed && [styles.ground, { height: estimatedHeight - TITLE_HEIGHT }]}>
      {revealed && children}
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
