export type KeyboardState = 'closed' | 'opening' | 'open' | 'closing'

export interface Keyboard {
  /** False as soon as it begins to go. */
  isUp: () => boolean
  dismiss: () => void
  /** Tells the height at which it comes to rest, 0 when it has gone. The answer ends it. */
  onRest: (listener: (height: number) => void) => () => void
}
