export interface ScreenReader {
  /** True when the person has the phone read the screen aloud. */
  isOn(): Promise<boolean>
}
