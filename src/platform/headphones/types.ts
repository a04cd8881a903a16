export interface Headphones {
  /** Tells when they are gone and the phone's own speaker would go on; the answer ends it. */
  onGone(listener: () => void): () => void
}
