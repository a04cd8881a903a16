import type { Ref, RefObject } from 'react'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import type { PlayingEpisode } from '@/features/playback/episodeHandoff'
import type { PlaybackStartup } from '@/rules/watch/playbackStartup'
import type { NextEpisodeState } from '@/rules/watch/nextEpisodeState'
import type { Episode } from './createEpisode'

export interface EpisodeHandle {
  /** Returns the current position, and whether the episode is playing. */
  snapshot: Episode['snapshot']
  /**
   * Hands the running player over to the mini player, which would otherwise have to load the episode again.
   */
  passOn: () => void
}

/** Remount the player for another episode, viewer or version of the video. */
export interface EpisodePlayerProps extends NextEpisodeState {
  playback: Playback
  startup: PlaybackStartup
  /** Saves the position of a signed-in viewer. Undefined for a guest. */
  progressSync?: ProgressSession
  /** False while the grant is suspended: the player stays mounted, but does not play. */
  authorized: boolean
  /** Without it, nothing is reported to the measurement service. */
  workId?: string
  contentType: 'episode' | 'trailer' | 'special'
  onFirstFrame: () => void
  /** Called at each save with the position, and whether the viewer wants the episode playing. */
  onPosition: (seconds: number, playing: boolean) => void
  /** Called when a new grant is needed. */
  onRenew: () => void
  /** Receives the function that pauses the player and saves its position. */
  suspendRef: RefObject<() => Promise<void>>
  /** Receives the functions that hand the episode over to the mini player. */
  handleRef: Ref<EpisodeHandle>
  /** The episode that already plays in the mini player, whose player continues here. */
  passedOn?: PlayingEpisode
  /** True when the episode opens paused, whatever the viewer last chose for it. */
  paused?: boolean
}
