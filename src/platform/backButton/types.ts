export interface BackButton {
  /** Tells every press before the screens hear of it; true keeps it from them. The answer ends it. */
  onPress(listener: () => boolean): () => void
}
