import { createStore } from '../createStore'

/** An episode that plays in the small bar while the viewer browses. */
export type MiniPlayerTarget = Readonly<{
  episodeId: string
  mediaVersionId: string | null
  /** Null for a guest. */
  viewerId: string | null
  workSlug: string
  title: string
  workTitle: string
  artwork: string | null
  seconds: number
  /** True when the episode was playing on the phone, so it continues automatically. */
  playing: boolean
}>

/** Where the mini player stopped, so that the watch page can continue there. */
type MiniPlayerResume = Pick<MiniPlayerTarget, 'episodeId' | 'seconds' | 'mediaVersionId' | 'viewerId'>

export function createMiniPlayer() {
  const store = createStore<MiniPlayerTarget | null>(null)
  let resume: MiniPlayerResume | null = null

  return {
    get: store.get,
    subscribe: store.subscribe,

    open(next: MiniPlayerTarget): void {
      resume = null
      store.set({ ...next, seconds: Math.max(0, next.seconds) })
    },

    close(): void {
      if (store.get()) store.set(null)
    },

    /**
     * Closes the mini player and stores its position for the watch page. `mediaVersionId` is null when the
     * version is unknown, and undefined when it is still the one passed to `open`.
     */
    expand(seconds: number, mediaVersionId?: string | null): MiniPlayerTarget | null {
      const target = store.get()
      if (!target) return null
      resume = {
        episodeId: target.episodeId,
        seconds: Math.max(0, seconds),
        mediaVersionId: mediaVersionId === undefined ? target.mediaVersionId : mediaVersionId,
        viewerId: target.viewerId,
      }
      store.set(null)
      return target
    },

    /**
     * Returns the position that was stored for this video and viewer, or null. Each position is returned only
     * once.
     */
    takeResume(episodeId: string, mediaVersionId: string | null, viewerId: string | null): number | null {
      const storedPosition = resume
      if (storedPosition?.episodeId !== episodeId) return null
      resume = null
      return storedPosition.mediaVersionId === mediaVersionId && storedPosition.viewerId === viewerId
        ? storedPosition.seconds
        : null
    },
  }
}

/** The mini player that the whole app shares. */
export const miniPlayer = createMiniPlayer()
