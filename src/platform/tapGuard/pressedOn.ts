import type { Pressed } from '@/rules/design/createTapGuard'

/** A button may move a little while it is pressed. */
const SAME_PLACE_PT = 20

interface Control {
  getBoundingClientRect(): { x: number; y: number; width: number; height: number }
}

/** Null for what has gone or hides: it has no size. */
function placeOf(control: Control) {
  const place = control.getBoundingClientRect()
  return place.width > 0 ? place : null
}

/** What has only been covered by what the tap brought up, such as a video by its buttons, is still there. */
export function pressedOn(control: Control): Pressed | undefined {
  const before = placeOf(control)
  if (!before) return undefined
  return {
    control,
    isThere() {
      const now = placeOf(control)
      return now !== null && Math.hypot(now.x - before.x, now.y - before.y) < SAME_PLACE_PT
    },
  }
}
