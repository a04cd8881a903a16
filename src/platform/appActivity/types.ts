export interface AppActivity {
  /** True while the app is in the foreground. */
  isActive(): boolean
  /** Calls `listener` at each change. Returns the unsubscribe function. */
  onChange(listener: (active: boolean) => void): () => void
  /**
   * Calls `listener` when the app returns from the background, but not after a system panel such as the
   * notification shade. Returns the unsubscribe function.
   */
  onForeground(listener: () => void): () => void
}
