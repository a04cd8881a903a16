import type { VideoPlayer } from '@/platform/video'
import { clipPlayback } from '@/rules/watch/clipPlayback'

/** So near to its end "play" means "again". */
const REPLAY_MARGIN_SECONDS = 0.2

interface SpecialPlaybackOptions {
  player: VideoPlayer
  /** In seconds, where the player does not know it. */
  duration: number
}

/** Plays a trailer or special video from its start. Nothing of it is kept. */
export function createSpecialPlayback({ player, duration }: SpecialPlaybackOptions) {
  const gate = clipPlayback(player, 0, () => {})
  const listeners = new Set<(seconds: number) => void>()

  function jump(seconds: number) {
    player.currentTime = seconds
    listeners.forEach(tell => tell(seconds))
  }

  return {
    isActive: gate.active,
    start: () => gate.setPlaying(true),

    /** Whether the video may play, and whether the player has it. */
    allow(authorized: boolean, loaded: boolean): void {
      gate.focus(authorized)
      if (loaded) gate.ready()
    },

    seek(seconds: number): void {
      if (!gate.active() || !(seconds >= 0)) return
      jump(Math.min(seconds, player.duration > 0 ? player.duration : duration))
    },

    /** Tells of each jump at once. */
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
