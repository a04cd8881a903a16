import type { Playback } from '@/contract/works'
import { episodeStart } from '@/rules/playback/episodeProgress'

interface Place {
  episodeId: string
  workSlug: string
  mediaVersionId: string
  seconds: number
}

/** An episode that was stopped this close to its end counts as watched. */
const END_MARGIN_SECONDS = 0.25

/** Remembers where a guest stopped an episode, in memory only and while the screen is open. */
export function createGuestEpisodeResume() {
  // Grows with each `authorize` and `suspend`, so that positions from an earlier player are ignored.
  let generation = 0
  let lastPosition: Place | null = null

  return {
    suspend(): void {
      generation += 1
    },

    /** Returns the playback with its start position, and `remember`, to call with the player's position. */
    authorize(playback: Playback): { playback: Playback; remember: (seconds: number) => void } {
      generation += 1
      const startGeneration = generation
      const { episodeId, workSlug, mediaVersionId, source, durationSeconds } = playback
      const playable = source !== null && mediaVersionId !== null
      const isSameVideo =
        playable &&
        lastPosition?.episodeId === episodeId &&
        lastPosition.workSlug === workSlug &&
        lastPosition.mediaVersionId === mediaVersionId
      lastPosition =
        isSameVideo && lastPosition
          ? { ...lastPosition, seconds: episodeStart(lastPosition.seconds, durationSeconds) }
          : null

      return {
        playback: lastPosition ? { ...playback, progressSeconds: lastPosition.seconds } : playback,
        remember(seconds) {
          if (startGeneration !== generation || !playable || !Number.isFinite(seconds) || seconds < 0) return
          const isFinished = durationSeconds > 0 && seconds >= durationSeconds - END_MARGIN_SECONDS
          lastPosition = isFinished ? null : { episodeId, workSlug, mediaVersionId, seconds }
        },
      }
    },
  }
}
