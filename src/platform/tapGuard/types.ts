import type { ViewProps } from 'react-native'
import type { TapGuardCause } from '@/rules/design/createTapGuard'

export interface TapGuard {
  /**
   * From now on something else lies under the finger: a tap that was meant for what lay there before does nothing.
   * Keys and screen readers always press what they mean.
   */
  changed(how?: TapGuardCause): void
  /** What a button has started is over. A tap that was meant for a button that goes with it does nothing. */
  answered(): void
  /** The properties of the view around the whole app. */
  root: ViewProps
}

/** The same for what comes up, and goes away again, with a component's state. */
export type UseTapGuard = (shown: boolean, how?: TapGuardCause) => void
