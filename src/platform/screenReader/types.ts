export interface ScreenReader {
  /** True when the person has the phone read the screen aloud. */
  isOn(): Promise<boolean>
  /** Gives the function that stops listening. */
  onChange(listener: (on: boolean) => void): () => void
}
