import type { Pressed } from '@/rules/design/createTapGuard'

/** A button may move a little while it is pressed. */
const SAME_PLACE_PT = 20

interface Control {
  readonly isConnected: boolean
  getBoundingClientRect(): { x: number; y: number }
}

/** What has only been covered by what the tap brought up, such as a video by its buttons, is still there. */
export function pressedOn(control: Control): Pressed {
  const place = control.getBoundingClientRect()
  return {
    control,
    isThere() {
      if (!control.isConnected) return false
      const now = control.getBoundingClientRect()
      return Math.hypot(now.x - place.x, now.y - place.y) < SAME_PLACE_PT
    },
  }
}
