export interface Splash {
  /** Keeps the splash screen until `hide` is called. */
  keep(): void
  /** Does nothing when the splash screen is already hidden. */
  hide(): void
}
