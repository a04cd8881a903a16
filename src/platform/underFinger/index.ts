import type { HostInstance } from 'react-native'
import { createTapGuard, type Pressed } from '@/rules/design/createTapGuard'
import type { UnderFinger, UseUnderFinger } from './types'
import { useChange } from './useChange'

export type { UnderFinger } from './types'

const guard = createTapGuard()
/** What a finger presses is at least this large; anything smaller is a part of it, such as its icon. */
const SMALLEST_PT = 40
/** A button may move a little while it is pressed. */
const SAME_PLACE_PT = 20

function pressedBy(target: HostInstance): Pressed {
  let control: Pick<HostInstance, 'parentElement' | 'getBoundingClientRect' | 'isConnected'> = target
  let place = control.getBoundingClientRect()
  while (control.parentElement && Math.min(place.width, place.height) < SMALLEST_PT) {
    control = control.parentElement
    place = control.getBoundingClientRect()
  }
  return {
    control,
    isThere() {
      if (!control.isConnected) return false
      const now = control.getBoundingClientRect()
      return Math.hypot(now.x - place.x, now.y - place.y) < SAME_PLACE_PT
    },
  }
}

export const underFinger: UnderFinger = {
  changed: (how = 'asked') => guard.changed(how, performance.now()),
  root: {
    /** The view takes what is not meant for those inside it. They scroll all the same. */
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY }, target }) =>
      !guard.isMeant({
        x: pageX,
        y: pageY,
        at: performance.now(),
        on: typeof target === 'object' ? pressedBy(target) : undefined,
      }),
  },
}

export const useUnderFinger: UseUnderFinger = (shown, how) => useChange(underFinger, shown, how)
