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
  const listeners = new Set<() => void>()
  let target: MiniPlayerTarget | null = null
  let resume: MiniPlayerResume | null = null

  function park(next: MiniPlayerTarget | null) {
    target = next
    for (const listener of listeners) listener()
  }

  return {
    get: () => target,

    subscribe(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },

    open(next: MiniPlayerTarget): void {
      resume = null
      park({ ...next, seconds: Math.max(0, next.seconds) })
    },

    close(): void {
      if (target) park(null)
    },

    /** Hands the episode back to the watch screen; null says that its version is not known. */
    expand(seconds: number, mediaVersionId?: string | null): MiniPlayerTarget | null {
      const parked = target
      if (!parked) return null
      resume = {
        episodeId: parked.episodeId,
        seconds: Math.max(0, seconds),
        mediaVersionId: mediaVersionId === undefined ? parked.mediaVersionId : mediaVersionId,
        viewerId: parked.viewerId,
      }
      park(null)
      return parked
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
