import type { Ref, RefObject } from 'react'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import type { PlayingEpisode } from '@/features/playback/episodeHandoff'
import type { PlaybackStartup } from '@/rules/watch/playbackStartup'
import type { NextEpisodeState } from '@/rules/watch/nextEpisodeState'
import type { EpisodeController } from './createEpisodeController'

export interface EpisodeHandle {
  /** Returns the current position, and whether the episode is playing. */
  snapshot: EpisodeController['snapshot']
  /**
   * Hands the running player over to the mini player, which would otherwise have to load the episode again.
   */
  handOver: () => void
}

/** Give the component a `key` that changes with the episode, the viewer and the version of the video. */
export interface EpisodePlayerProps extends NextEpisodeState {
  playback: Playback
  startup: PlaybackStartup
  /** Saves the position of a signed-in viewer. Undefined for a guest. */
  progressSync?: ProgressSession
  /**
   * False while the player must not play, for example while the app is in the background. The player stays
   * mounted.
   */
  authorized: boolean
  /**
   * Identifies the series or film in reports to the advertising measurement service. Without an id, nothing
   * is reported.
   */
  workId?: string
  contentType: 'episode' | 'trailer' | 'special'
  onFirstFrame: () => void
  /**
   * Called with the current position each time it is saved. `playing` is false if the episode is paused or
   * has ended.
   */
  onPosition: (seconds: number, playing: boolean) => void
  /** Called when the watch screen has to request the episode again. */
  onRenew: () => void
  /** Receives the function that pauses the player and saves its position. */
  suspendRef: RefObject<() => Promise<void>>
  /** Receives the functions that hand the episode over to the mini player. */
  handleRef: Ref<EpisodeHandle>
  /** Set when the episode already plays in the mini player. The same player then continues on the page. */
  handedOverEpisode?: PlayingEpisode
  /** True when the episode opens paused. Otherwise, the viewer's last choice to play or pause it applies. */
  paused?: boolean
}
