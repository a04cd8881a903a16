export interface Headphones {
  /**
   * Calls `listener` when the viewer pauses with headphones, a watch or a car, or disconnects the headphones.
   * Returns the unsubscribe function.
   */
  onPause(listener: () => void): () => void
}
