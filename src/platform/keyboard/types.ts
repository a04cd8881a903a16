export type KeyboardState = 'closed' | 'opening' | 'open' | 'closing'

export interface Keyboard {
  /** False as soon as the keyboard starts to close. */
  isOpen: () => boolean
  dismiss: () => void
  /**
   * Calls `listener` with the keyboard's height in points when it has stopped moving, or with 0 when it has
   * closed. Returns the unsubscribe function.
   */
  onSettled: (listener: (height: number) => void) => () => void
}
