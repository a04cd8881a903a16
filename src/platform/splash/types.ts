export interface Splash {
  /** Keeps the system's launch picture until `hide`. */
  keep(): void
  /** Does nothing once the picture is gone. */
  hide(): void
}
