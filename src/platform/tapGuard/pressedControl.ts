import type { PressedControl } from '@/rules/design/createTapGuard'

/** How far a button may move while it is pressed and still count as being in the same place. */
const SAME_PLACE_PT = 20

interface Control {
  getBoundingClientRect(): { x: number; y: number; width: number; height: number }
}

/**
 * Returns the control's position on the screen, or null if it has no size because it is removed or hidden.
 */
function positionOf(control: Control) {
  const rect = control.getBoundingClientRect()
  return rect.width > 0 ? rect : null
}

/**
 * Returns the pressed control, and `isThere` to check later whether it is still in the same place. A control
 * that is only covered, such as a video below its buttons, still counts as there.
 */
export function pressedControl(control: Control): PressedControl | undefined {
  const startPosition = positionOf(control)
  if (!startPosition) return undefined
  return {
    control,
    isThere() {
      const position = positionOf(control)
      return (
        position !== null &&
        Math.hypot(position.x - startPosition.x, position.y - startPosition.y) < SAME_PLACE_PT
      )
    },
  }
}
