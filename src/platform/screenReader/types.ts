import type { HostInstance, ViewProps } from 'react-native'

export interface ScreenReader {
  /** True while a screen reader is on. */
  isOn(): Promise<boolean>
  /** Returns the unsubscribe function. */
  onChange(listener: (on: boolean) => void): () => void
  /** Moves the screen reader's focus to this view. */
  focus(view: HostInstance | null): void
  /** Reads `text` aloud once. It needn't be on the screen. */
  announce(text: string): void
  /** True if views with the role "alert" are read as soon as they appear. */
  readsAlerts: boolean
  /**
   * Call this when a panel opens. `panel` is its outermost view, or null for a dialog of the system. Returns
   * the function to call when the panel closes. That function moves the focus back to the view that opened
   * the panel.
   */
  trackPanel(panel: object | null): () => void
  /**
   * Focuses the first view of a panel that has just opened. If the view is a heading, it becomes the panel's
   * label.
   */
  focusFirst(view: HostInstance | null): void
  /**
   * Remembers the focused view. Returns the function that moves the focus back to it. Call this when a button
   * appears that will disappear once it is pressed.
   */
  saveFocus(): () => void
  /** Props for the view around the whole app. */
  rootProps: ViewProps
}

/**
 * Returns true while a screen reader is on. Messages that normally close by themselves must then stay open.
 */
export type UseScreenReader = () => boolean
