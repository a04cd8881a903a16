import type { Playback } from '@/contract/works'

export interface EpisodeCastOptions {
  playback: Playback
  viewerId: string | null
  /** The episode may be played on a TV now. */
  castable: boolean
  /** Where the TV is to start, in seconds. */
  start: () => number
  onProgress: (seconds: number, playing: boolean) => void
  onEnded: () => void
}

export interface EpisodeCast {
  /** A TV plays or loads this episode. */
  casting: boolean
  /** The phone's player has to wait: a TV plays, or it is not known yet whether one does. */
  holdLocal: boolean
  seekTo: (seconds: number) => void
  /** Loads the episode on the TV again. */
  retry: () => void
}

const NONE: EpisodeCast = { casting: false, holdLocal: false, seekTo: () => {}, retry: () => {} }

/** The app reaches no TV, so the phone always plays. */
export const useEpisodeCast: (options: EpisodeCastOptions) => EpisodeCast = () => NONE
