import type { HostInstance, ViewProps } from 'react-native'

export interface ScreenReader {
  /** True while a screen reader is on. */
  isOn(): Promise<boolean>
  /** Returns the unsubscribe function. */
  onChange(listener: (on: boolean) => void): () => void
  /** Moves the screen reader to this view. */
  focus(view: HostInstance | null): void
  /** Reads this aloud once, whatever is on the screen. */
  announce(text: string): void
  /** True if views with the role "alert" are read as soon as they appear. */
  readsAlerts: boolean
  /**
   * Call this when a panel opens. `panel` is its outermost view, or null for a window of the system. Returns
   * the function to call when it closes, which moves the focus back to what opened the panel.
   */
  trackPanel(panel: object | null): () => void
  /**
   * Focuses the first view of a panel that has just opened. If the view is a heading, it becomes the panel's
   * label.
   */
  focusFirst(view: HostInstance | null): void
  /**
   * Returns the function that moves the focus back to where it is now, for buttons that disappear when they
   * are pressed.
   */
  saveFocus(): () => void
  /** Props for the view around the whole app. */
  rootProps: ViewProps
}

/** Returns true while a screen reader is on. Anything that closes by itself must then stay open. */
export type UseScreenReader = () => boolean
