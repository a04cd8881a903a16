import type { MediaSource } from '@/client/media'
import type { Playback } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import type { VideoPlayer } from '@/platform/video'
import type { ClipIntents } from '@/rules/shorts/createClipIntents'
import type { EpisodeStore, GrantedSource } from './createEpisodeStore'

/** What the screen around the player says at the moment. */
export interface EpisodeTerms {
  /** False while the grant is suspended. */
  authorized: boolean
  viewerId: string | null
  locale: UiLocale
  clipIntents: ClipIntents
  /** The source in use, as the service gave it and as the player takes it. */
  source: GrantedSource | null
  media: MediaSource | null
  /** A TV plays the episode in the place of this player. */
  tv: Readonly<{ seekTo: (seconds: number) => void; retry: () => void }> | null
  onPosition?: (seconds: number) => void
  /** Asks the screen for a whole new grant. */
  onRenew: () => void
}

/** Where one player stands in its episode; the parts of the player share it. Places are in seconds. */
export interface EpisodeCourse {
  player: VideoPlayer
  store: EpisodeStore
  terms: EpisodeTerms
  /** The grant that is being played; null while the player is not in use. */
  playback: Playback | null
  /** The last place that is known to be the viewer's. */
  position: number
  /** The viewer has played or moved. Before that there is nothing to save. */
  started: boolean
  /** The viewer has chosen a place. */
  moved: boolean
  ended: boolean
  /** The viewer saw the end and has not played since, which is no pause. */
  finished: boolean
  /** What the viewer last wanted: to watch, or a pause. */
  wanted: boolean
  /** To be restored once the renewed source is ready. */
  resumeAt: number | null
  /** The player waits, because a TV plays or might. */
  held: boolean
  /** Where the TV stopped. Until the player is there, what it tells of its place is out of date. */
  castReturn: number | null
}

/** As the player measures it, once it does. */
export const durationOf = ({ player, playback }: EpisodeCourse): number =>
  player.duration > 0 ? player.duration : (playback?.durationSeconds ?? 0)

/** For saves that happen along the way: the notice above the video tells when one fails. */
export async function quietly(task: Promise<unknown>): Promise<void> {
  try {
    await task
  } catch {
    // The save state has it.
  }
}
