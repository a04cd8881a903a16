export interface SystemBars {
  /** Hides the status bar and the navigation bar; the answer shows them again. */
  hide(): () => void
}
