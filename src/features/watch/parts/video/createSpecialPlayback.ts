import type { VideoPlayer } from '@/platform/video'
import { clipPlayback } from '@/rules/watch/clipPlayback'

/** This close to the end, the play button starts the video over. */
const REPLAY_MARGIN_SECONDS = 0.2

interface SpecialPlaybackOptions {
  player: VideoPlayer
  /** In seconds. Used while the player does not know the duration. */
  duration: number
}

/** Controls the player of a trailer or special video. It starts at the beginning, as no position is saved. */
export function createSpecialPlayback({ player, duration }: SpecialPlaybackOptions) {
  const gate = clipPlayback(player, 0, () => {})
  const listeners = new Set<(seconds: number) => void>()

  function jump(seconds: number) {
    player.currentTime = seconds
    listeners.forEach(listener => listener(seconds))
  }

  return {
    isActive: gate.active,
    start: () => gate.setPlaying(true),

    /** Sets whether the video may play, and whether its source is loaded. */
    allow(authorized: boolean, loaded: boolean): void {
      gate.focus(authorized)
      if (loaded) gate.ready()
    },

    seek(seconds: number): void {
      const isPosition = seconds >= 0 // false for NaN, too
      if (!gate.active() || !isPosition) return
      jump(Math.min(seconds, player.duration > 0 ? player.duration : duration))
    },

    /** Calls `listener` at each seek. Returns the unsubscribe function. */
    onJump(listener: (seconds: number) => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },

    play(): void {
      if (!gate.active()) return
      if (player.duration > 0 && player.currentTime >= player.duration - REPLAY_MARGIN_SECONDS) jump(0)
      player.play()
    },
  }
}

export type SpecialPlayback = ReturnType<typeof createSpecialPlayback>
