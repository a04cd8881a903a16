export interface SystemBars {
  /**
   * Hides the status bar and the navigation bar. Returns the function that shows them again. Browsers call
   * `onShownAgain` when the viewer leaves their fullscreen mode. Phones never call it.
   */
  hide(onShownAgain: () => void): () => void
  /** Makes the buttons of the navigation bar white, even if the phone's theme is light. */
  setLightButtons(): void
}
