export interface SystemBars {
  /** Hides the status bar and the navigation bar; the answer shows them again. */
  hide(): () => void
  /** Draws the phone's own buttons in white on the dark page, also where the phone's theme is light. */
  lighten(): void
}
