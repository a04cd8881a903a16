import type { MediaSource } from '@/client/media'
import type { Playback } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import type { VideoPlayer } from '@/platform/video'
import type { ClipIntents } from '@/rules/shorts/createClipIntents'
import type { PlayGate } from '@/rules/watch/clipPlayback'
import { VIEW_AFTER_SECONDS } from '@/rules/watch/createViewRecorder'
import { inUpNextWindow } from '@/rules/watch/inUpNextWindow'
import type { EpisodePhase, EpisodeStore, GrantedSource } from './createEpisodeStore'

/** What changes the phase. On a TV an episode may wait before it plays. */
type EpisodeEvent = 'open' | 'reopen' | 'play' | 'wait' | 'seek' | 'leaveTv' | 'end'

function phaseAfter(event: EpisodeEvent, phase: EpisodePhase, seconds: number): EpisodePhase {
  switch (event) {
    case 'open':
      return 'opened'
    case 'reopen':
      return 'reopened'
    case 'play':
      return phase === 'reopened' && seconds < VIEW_AFTER_SECONDS ? phase : 'underway'
    case 'wait':
      return phase === 'ended' ? 'underway' : phase
    case 'seek':
      return 'underway'
    case 'leaveTv':
      return phase === 'underway' ? 'returning' : phase
    case 'end':
      return 'ended'
  }
}

/** What the screen around the player says at the moment. */
export interface EpisodeInputs {
  /** False while the grant is suspended. */
  authorized: boolean
  viewerId: string | null
  locale: UiLocale
  clipIntents: ClipIntents
  /** The source in use, as the service gave it and as the player takes it. */
  source: GrantedSource | null
  media: MediaSource | null
  /** The player waits, because a TV plays or might. */
  waitsForTv: boolean
  /** A TV plays the episode in the place of this player. */
  tv: Readonly<{ seekTo: (seconds: number) => void; retry: () => void }> | null
  onPosition: (seconds: number, playing: boolean) => void
  /** Asks the screen for a whole new grant. */
  onRenew: () => void
}

/** Where one player stands in its episode; the parts of the player share it. */
export function createEpisodePlayback(player: VideoPlayer, store: EpisodeStore, inputs: EpisodeInputs) {
  let position = 0
  const episode = {
    player,
    store,
    inputs,
    /** The grant that is being played; null while the player is not in use. */
    playback: null as Playback | null,
    /** Decides when the player plays; there is none before the first grant. */
    gate: null as PlayGate | null,
    isActive: () => episode.gate?.active() ?? false,
    phase: () => store.read().phase,
    /** The last place that is known to be the viewer's, in seconds. */
    position: () => position,
    /** The only way from one phase or place to another. */
    dispatch(event: EpisodeEvent, seconds = position): void {
      position = seconds
      const phase = phaseAfter(event, episode.phase(), seconds)
      const duration = player.duration > 0 ? player.duration : (episode.playback?.durationSeconds ?? 0)
      store.set({ phase, upNext: phase !== 'ended' && inUpNextWindow(seconds, duration) })
    },
  }
  return episode
}

export type EpisodePlayback = ReturnType<typeof createEpisodePlayback>
