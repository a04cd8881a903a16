import type { HostInstance } from 'react-native'
import { createTapGuard } from '@/rules/design/createTapGuard'
import { pressedOn } from './pressedOn'
import type { TapGuard, UseTapGuard } from './types'
import { useChange } from './useChange'

export type { TapGuard } from './types'

const guard = createTapGuard()
/** Controls are at least this large. A smaller view under the finger is part of a control, such as its icon. */
const SMALLEST_PT = 40

function controlOf(target: HostInstance) {
  let control: Pick<HostInstance, 'parentElement' | 'getBoundingClientRect'> = target
  let { width, height } = control.getBoundingClientRect()
  while (control.parentElement && Math.min(width, height) < SMALLEST_PT) {
    control = control.parentElement
    ;({ width, height } = control.getBoundingClientRect())
  }
  return control
}

export const tapGuard: TapGuard = {
  changed: (how = 'requested') => guard.changed(how, performance.now()),
  answered: () => guard.answered(performance.now()),
  root: {
    /** Returning true keeps a tap from the views inside. They can still scroll. */
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY }, target }) =>
      !guard.isMeant({
        x: pageX,
        y: pageY,
        at: performance.now(),
        on: target && typeof target === 'object' ? pressedOn(controlOf(target)) : undefined,
      }),
  },
}

export const useTapGuard: UseTapGuard = (shown, how) => useChange(tapGuard, shown, how)
