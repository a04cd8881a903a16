function createAudioFocus() {
  let pauseCurrent: (() => void) | null = null
  return {
    /**
     * Call this when a video starts to play. Pauses the previous video, and calls `stop` when the next video
     * starts. Returns the function to call when this video has stopped.
     */
    begin(stop: () => void): () => void {
      const pausePrevious = pauseCurrent
      pauseCurrent = stop
      if (pausePrevious !== stop) pausePrevious?.()
      return () => {
        if (pauseCurrent === stop) pauseCurrent = null
      }
    },
  }
}

/** Lets only one video play at a time: each one that starts pauses the one before. */
export const audioFocus = createAudioFocus()
