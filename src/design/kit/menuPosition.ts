import { theme } from '../theme'

const GAP = theme.space[4]
const MARGIN = theme.space[16]

export interface Rectangle {
  x: number
  y: number
  width: number
  height: number
}

export type Size = Pick<Rectangle, 'width' | 'height'>

interface Surroundings {
  window: Size
  insets: { top: number; bottom: number }
}

/**
 * Places a menu below its button, or above the button when there is no room. The right edges of both align,
 * unless the menu would then leave the screen.
 */
export function menuPosition(trigger: Rectangle, panel: Size, { window, insets }: Surroundings) {
  const topBelow = trigger.y + trigger.height + GAP
  const fitsBelow = topBelow + panel.height <= window.height - insets.bottom - MARGIN
  const topAbove = Math.max(insets.top + MARGIN, trigger.y - GAP - panel.height)
  const rightEdge = Math.min(trigger.x + trigger.width, window.width - MARGIN)
  return {
    top: fitsBelow ? topBelow : topAbove,
    left: Math.max(MARGIN, rightEdge - panel.width),
    maxWidth: window.width - 2 * MARGIN,
  }
}
