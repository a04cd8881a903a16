import type { ViewProps } from 'react-native'
import type { TapGuardCause } from '@/rules/design/createTapGuard'

export interface TapGuard {
  /**
   * Call this when the content under the finger changes. A tap that was probably meant for the old content is
   * then ignored. Presses by keyboards and screen readers always count.
   */
  contentChanged(how?: TapGuardCause): void
  /**
   * Call this when the task that a button started has ended. If the button disappears then, a tap that was
   * meant for it is ignored.
   */
  taskEnded(): void
  /** Props for the view around the whole app. */
  rootProps: ViewProps
}

/**
 * Calls `contentChanged` when `shown` becomes true, and again when it becomes false or the component
 * unmounts.
 */
export type UseTapGuard = (shown: boolean, how?: TapGuardCause) => void
