import { startTransition, use, useEffect, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { DeferredViewport } from './DeferredViewport'

/** The page may be moving, so what comes into view is drawn in pieces between its frames. */
const reveal = (setRevealed: (revealed: true) => void) => startTransition(() => setRevealed(true))

interface DeferredSectionProps {
  /** How many sections stand above it. */
  place?: number
  /** How high the section will be, about, in points. */
  estimatedHeight: number
  children?: ReactNode
}

/** Above the cards of a shelf stands its title. */
const TITLE = 64

/**
 * Part of a long page that is drawn when it first comes near the window, and then stays. Whoever is faster than that
 * sees its ground.
 */
export function DeferredSection({ place = 0, estimatedHeight, children }: DeferredSectionProps) {
  const viewport = use(DeferredViewport)
  const [revealed, setRevealed] = useState(!viewport)
  const top = useRef<number | null>(null)

  useEffect(() => {
    if (revealed || !viewport) return
    const look = () => {
      if (!viewport.near(top.current, place)) return
      /** A moving page may put off for long what is drawn between its frames. */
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
    <View onLayout={measure} style={!revealed && [styles.ground, { height: estimatedHeight - TITLE }]}>
      {revealed && children}
    </View>
  )
}

const { root } = vordaTheme.component.skeleton.base.enabled

const styles = StyleSheet.create({
  /** As wide as a row of cards, which goes on beyond the window. A view of its own for it would cost each start. */
  ground: {
    marginTop: TITLE,
    marginLeft: web.gutter,
    borderTopLeftRadius: theme.space[10],
    borderBottomLeftRadius: theme.space[10],
    backgroundColor: root.color,
  },
})
