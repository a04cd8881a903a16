import type { HostInstance } from 'react-native'
import { createTapGuard } from '@/rules/design/createTapGuard'
import { pressedControl } from './pressedControl'
import type { TapGuard, UseTapGuard } from './types'
import { useReportContentChange } from './useReportContentChange'

export type { TapGuard } from './types'

const guard = createTapGuard()
/**
 * Most controls are at least this large, so a smaller view counts as part of a control, such as its icon.
 */
const MIN_CONTROL_PT = 40

function controlOf(target: HostInstance) {
  let control: Pick<HostInstance, 'parentElement' | 'getBoundingClientRect'> = target
  let { width, height } = control.getBoundingClientRect()
  while (control.parentElement && Math.min(width, height) < MIN_CONTROL_PT) {
    control = control.parentElement
    ;({ width, height } = control.getBoundingClientRect())
  }
  return control
}

export const tapGuard: TapGuard = {
  contentChanged: (how = 'requested') => guard.changed(how, performance.now()),
  taskEnded: () => guard.answered(performance.now()),
  rootProps: {
    /**
     * Returns true if the tap must be ignored. The view around the app then takes the touch, so no button
     * receives it. Scrolling still works.
     */
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY }, target }) =>
      !guard.accept({
        x: pageX,
        y: pageY,
        at: performance.now(),
        on: target && typeof target === 'object' ? pressedControl(controlOf(target)) : undefined,
      }),
  },
}

export const useTapGuard: UseTapGuard = (shown, how) => useReportContentChange(tapGuard, shown, how)
