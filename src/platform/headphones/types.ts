export interface Headphones {
  /**
   * Tells when somebody pauses with them, with a watch or in a car, and when they are gone and the phone's own speaker
   * would go on. The answer ends it.
   */
  onPause(listener: () => void): () => void
}
