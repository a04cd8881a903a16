export interface BackButton {
  /** Tells every press before the screens hear of it; true keeps it from them. The answer ends it. */
  onPress(listener: () => boolean): () => void
  /**
   * Takes the place of a browser's own way back from a path, which changes the page without asking the router. A phone
   * has none. The answer ends it.
   */
  onBrowserBack(path: string, listener: () => void): () => void
  /** Has a browser ask, in its own words, before it reloads or closes the app. A phone does neither. The answer ends it. */
  askBeforeReload(): () => void
}
