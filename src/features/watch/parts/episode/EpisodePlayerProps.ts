import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import type { PlayingEpisode } from '@/features/playback/playingEpisode'
import type { PlaybackStartup } from '@/rules/watch/playbackStartup'
import type { Episode, Slot } from './createEpisode'

export interface NextEpisode {
  /** As "Episode 3". */
  name: string
  title: string
  /** None where it costs nothing or the price is not known. */
  priceCoins?: number | null
}

export interface EpisodeLeave {
  /** Where the episode stands. */
  snapshot: Episode['snapshot']
  /** Passes on the running player; without one, whoever goes on has to load the episode anew. */
  passOn: () => void
}

/** Mount the player afresh for another episode, viewer or version of the video. */
export interface EpisodePlayerProps {
  playback: Playback
  startup?: PlaybackStartup | null
  /** Of a signed-in viewer. */
  progressSync?: ProgressSession | null
  /** False while the grant is suspended: the player stays, and nothing plays. */
  authorized?: boolean
  /** Without it nothing is measured. */
  workId?: string | null
  contentType?: 'episode' | 'trailer' | 'special'
  onFirstFrame?: () => void
  /** Takes each place that is saved, in seconds. */
  onPosition?: (seconds: number) => void
  /** Asks for a whole new grant. */
  onRenew: () => void
  /** Gets the way to pause the player and save its place. */
  suspendRef?: Slot<() => Promise<void>>
  /** Gets what it takes to go on with the episode elsewhere. */
  leaveRef?: Slot<EpisodeLeave | null>
  /** The episode plays already, and goes on here. */
  passedOn?: PlayingEpisode | null
  /** It may be bought. */
  nextLocked?: boolean
  nextPlayable?: boolean
  nextEpisode?: NextEpisode | null
}
