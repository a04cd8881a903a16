import { createTapGuard } from '@/rules/design/createTapGuard'
import type { UnderFinger, UseUnderFinger } from './types'
import { useChange } from './useChange'

export type { UnderFinger } from './types'

const guard = createTapGuard()

export const underFinger: UnderFinger = {
  changed: (how = 'asked') => guard.changed(how, performance.now()),
  root: {
    /** The view takes what is not meant for those inside it. They scroll all the same. */
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }) =>
      !guard.isMeant({ x: pageX, y: pageY, at: performance.now() }),
  },
}

export const useUnderFinger: UseUnderFinger = (shown, how) => useChange(underFinger, shown, how)
