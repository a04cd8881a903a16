function createAudioFocus() {
  let heard: (() => void) | null = null
  return {
    /** Somebody begins to play, and `stop` tells them when another one does. The answer says that they have ended. */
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

/** Of the videos that share the screen only one is heard: whichever starts pauses the other. */
export const audioFocus = createAudioFocus()
