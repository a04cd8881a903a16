import { createTaskQueue } from '@/rules/createTaskQueue'

interface PlayerWork<Source> {
  replaceAsync(source: Source): Promise<void>
  pause(): void
  release(): void
}

/** Loads one source after the other and lets the player go only when none is loading. */
export function videoPlayerLifetime<Source>({ replaceAsync, pause, release }: PlayerWork<Source>) {
  const turn = createTaskQueue()
  let released: Promise<void> | null = null

  return {
    /** Answers whether the player lives on with this source; fails when the source does not load. */
    replace: (source: Source): Promise<boolean> =>
      turn(async () => {
        if (released) return false
        await replaceAsync(source)
        if (released) pause()
        return !released
      }),
    /** Pauses at once; settles when the player is released. */
    dispose(): Promise<void> {
      if (released) return released
      pause()
      return (released = turn(async () => release()))
    },
  }
}
