function createAudioFocus() {
  let heard: (() => void) | null = null
  return {
    /**
     * Pauses the video that plays now, and calls `stop` when another one starts. Returns the function to call
     * when this video has stopped.
     */
    begin(stop: () => void): () => void {
      const before = heard
      heard = stop
      if (before !== stop) before?.()
      return () => {
        if (heard === stop) heard = null
      }
    },
  }
}

/** Lets only one video play at a time: each one that starts pauses the one before. */
export const audioFocus = createAudioFocus()
