import type { EpisodePlayback } from './EpisodePlayback'

/** So near to its end "play" means "again". */
const REPLAY_MARGIN_SECONDS = 0.5

/** The viewer's ways through the episode, on this player or on the TV that plays in its place. */
export function createPlaybackControls(episode: EpisodePlayback, save: () => void) {
  const { player, isActive } = episode
  const listeners = new Set<(seconds: number) => void>()

  /** Also while the player waits for data. */
  const isPlaying = () => player.playing || (player.running && player.status === 'loading')

  function jump(seconds: number) {
    episode.dispatch('seek', seconds)
    player.currentTime = seconds
    listeners.forEach(tell => tell(seconds))
  }

  function replay(): void {
    const { tv } = episode.inputs
    if (tv) {
      episode.dispatch('seek', 0)
      tv.retry()
    } else if (isActive()) {
      jump(0)
      player.play()
    }
  }

  return {
    /** What stood still stays so, unless it is told to play. */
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
        /** At its end a player may go on by itself once it is moved back. */
        player.pause()
        save()
      }
    },
    replay,
    /** The play button. */
    play(): void {
      if (!isActive()) return
      const atEnd = player.duration > 0 && player.currentTime >= player.duration - REPLAY_MARGIN_SECONDS
      if (episode.phase() === 'ended' || atEnd) replay()
      else player.play()
    },
    /** Tells of each jump at once: the player's own news of it comes late. */
    onJump(listener: (seconds: number) => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}
