import type { EpisodePlayback } from './EpisodePlayback'

/** This close to the end, the play button starts the episode over. */
const REPLAY_MARGIN_SECONDS = 0.5

/**
 * Plays, seeks and replays. While a TV plays the episode, `seekTo` and `replay` control the TV, and `play`
 * does nothing.
 */
export function createPlaybackControls(episode: EpisodePlayback, save: () => void) {
  const { player, isActive } = episode
  const listeners = new Set<(seconds: number) => void>()

  /** Waiting for more data counts as playing. */
  const isPlaying = () => player.playing || (player.running && player.status === 'loading')

  function jump(seconds: number) {
    episode.dispatch('seek', seconds)
    player.currentTime = seconds
    listeners.forEach(listener => listener(seconds))
  }

  function replay(): void {
    const { tv } = episode.inputs
    if (tv) {
      episode.dispatch('seek', 0)
      // Loads the episode on the TV again, which then starts at the position set above.
      tv.retry()
    } else if (isActive()) {
      jump(0)
      player.play()
    }
  }

  return {
    /** A paused video stays paused, unless `plays` is true. On a TV, `plays` has no effect. */
    seekTo(seconds: number, plays = isPlaying()): void {
      const { tv } = episode.inputs
      if (tv) {
        episode.dispatch('seek', seconds)
        tv.seekTo(seconds)
      } else if (isActive()) {
        jump(seconds)
        if (plays) {
          player.play()
          return
        }
        // A player at its end may start to play by itself after a seek, so it is paused.
        player.pause()
        save() // during playback, the position is saved anyway
      }
    },
    replay,
    play(): void {
      if (!isActive()) return
      const atEnd = player.duration > 0 && player.currentTime >= player.duration - REPLAY_MARGIN_SECONDS
      if (episode.phase() === 'ended' || atEnd) replay()
      else player.play()
    },
    /**
     * Calls `listener` as soon as a seek starts, because the player reports its new position only later.
     * Returns the unsubscribe function.
     */
    onJump(listener: (seconds: number) => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}
