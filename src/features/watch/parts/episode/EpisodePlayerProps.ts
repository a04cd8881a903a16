import type { Ref, RefObject } from 'react'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import type { PlayingEpisode } from '@/features/playback/episodeHandoff'
import type { PlaybackStartup } from '@/rules/watch/playbackStartup'
import type { NextWatch } from '@/rules/watch/nextWatch'
import type { Episode } from './createEpisode'

export interface EpisodeLeave {
  /** Where the episode stands. */
  snapshot: Episode['snapshot']
  /** Passes on the running player; without one, whoever goes on has to load the episode anew. */
  passOn: () => void
}

/** Mount the player afresh for another episode, viewer or version of the video. */
export interface EpisodePlayerProps extends NextWatch {
  playback: Playback
  startup: PlaybackStartup
  /** Of a signed-in viewer. */
  progressSync?: ProgressSession
  /** False while the grant is suspended: the player stays, and nothing plays. */
  authorized: boolean
  /** Without it nothing is measured. */
  workId?: string
  contentType: 'episode' | 'trailer' | 'special'
  onFirstFrame: () => void
  /** Takes each place that is saved, in seconds, and whether the viewer has it playing. */
  onPosition: (seconds: number, playing: boolean) => void
  /** Asks for a whole new grant. */
  onRenew: () => void
  /** Gets the way to pause the player and save its place. */
  suspendRef: RefObject<() => Promise<void>>
  /** Gets what it takes to go on with the episode elsewhere. */
  leaveRef: Ref<EpisodeLeave>
  /** The episode plays already, and goes on here. */
  passedOn?: PlayingEpisode
  /** It opens paused, whatever is remembered of it. */
  paused?: boolean
}
