import { createTaskQueue } from '@/rules/createTaskQueue'

interface PlayerWork<Source> {
  replaceAsync(source: Source): Promise<void>
  pause(): void
  release(): void
}

/** Loads one source after the other, and releases the player only when none is loading. */
export function videoPlayerLifetime<Source>({ replaceAsync, pause, release }: PlayerWork<Source>) {
  const enqueue = createTaskQueue()
  let releasing: Promise<void> | null = null

  return {
    /** Returns false if the player was disposed meanwhile. Rejects when the source does not load. */
    replace: (source: Source): Promise<boolean> =>
      enqueue(async () => {
        if (releasing) return false
        await replaceAsync(source)
        if (releasing) pause()
        return !releasing
      }),
    /** Pauses at once. Resolves when the player is released. */
    dispose(): Promise<void> {
      if (!releasing) {
        pause()
        releasing = enqueue(async () => release())
      }
      return releasing
    },
  }
}
