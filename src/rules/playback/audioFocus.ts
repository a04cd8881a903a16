function createAudioFocus() {
  let pauseCurrent: (() => void) | null = null
  return {
    /**
     * Pauses the video that plays now, and calls `stop` when another one starts. Returns the function to call
     * when this video has stopped.
     */
    begin(stop: () => void): () => void {
      const before = pauseCurrent
      pauseCurrent = stop
      if (before !== stop) before?.()
      return () => {
        if (pauseCurrent === stop) pauseCurrent = null
      }
    },
  }
}

/** Lets only one video play at a time: each one that starts pauses the one before. */
export const audioFocus = createAudioFocus()
