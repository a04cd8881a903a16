export interface BackButton {
  /** Tells every press before the screens hear of it; true keeps it from them. The answer ends it. */
  onPress(listener: () => boolean): () => void
  /**
   * Takes the place of a browser's own way back from a path, which changes the page without asking the router. A phone
   * has none. The answer ends it.
   */
  onBrowserBack(path: string, listener: () => void): () => void
}
