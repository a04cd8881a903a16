interface PlayerWork<Source> {
  replaceAsync(source: Source): Promise<void>
  pause(): void
  release(): void
}

/** Loads one source after the other and lets the player go only when none is loading. */
export function videoPlayerLifetime<Source>({ replaceAsync, pause, release }: PlayerWork<Source>) {
  let disposed = false
  let loads: Promise<unknown> = Promise.resolve()
  let released: Promise<void> | null = null

  async function load(source: Source): Promise<boolean> {
    if (disposed) return false
    await replaceAsync(source)
    if (disposed) pause()
    return !disposed
  }

  return {
    /** Answers whether the player lives on with this source; fails when the source does not load. */
    replace(source: Source): Promise<boolean> {
      if (disposed) return Promise.resolve(false)
      const loading = loads.then(() => load(source))
      loads = loading.catch(() => {
        // Whoever asked for this source hears of it; the next one loads all the same.
      })
      return loading
    },
    /** Pauses at once; settles when the player is released. */
    dispose(): Promise<void> {
      if (released) return released
      disposed = true
      released = loads.then(release)
      pause()
      return released
    },
  }
}
