import { createStore } from '../createStore'

/** An episode that goes on in the small bar while the viewer browses. */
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
  /** Whether it was playing on the phone, and so goes on by itself. */
  playing: boolean
}>

/** Where the bar left an episode, for the watch screen to take over. */
type MiniPlayerResume = Pick<MiniPlayerTarget, 'episodeId' | 'seconds' | 'mediaVersionId' | 'viewerId'>

export function createMiniPlayer() {
  const parked = createStore<MiniPlayerTarget | null>(null)
  let resume: MiniPlayerResume | null = null

  return {
    get: parked.get,
    subscribe: parked.subscribe,

    open(next: MiniPlayerTarget): void {
      resume = null
      parked.set({ ...next, seconds: Math.max(0, next.seconds) })
    },

    close(): void {
      if (parked.get()) parked.set(null)
    },

    /** Hands the episode back to the watch screen; null says that its version is not known. */
    expand(seconds: number, mediaVersionId?: string | null): MiniPlayerTarget | null {
      const target = parked.get()
      if (!target) return null
      resume = {
        episodeId: target.episodeId,
        seconds: Math.max(0, seconds),
        mediaVersionId: mediaVersionId === undefined ? target.mediaVersionId : mediaVersionId,
        viewerId: target.viewerId,
      }
      parked.set(null)
      return target
    },

    /** The place is given once, and only for the same video and viewer. */
    takeResume(episodeId: string, mediaVersionId: string | null, viewerId: string | null): number | null {
      const place = resume
      if (place?.episodeId !== episodeId) return null
      resume = null
      return place.mediaVersionId === mediaVersionId && place.viewerId === viewerId ? place.seconds : null
    },
  }
}

/** The one store of the app. */
export const miniPlayer = createMiniPlayer()
