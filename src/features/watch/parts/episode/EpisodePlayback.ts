import type { MediaSource } from '@/client/media'
import type { Playback } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import type { VideoPlayer } from '@/platform/video'
import type { PausedClipMemory } from '@/rules/shorts/createClipIntents'
import type { ClipPlayback } from '@/rules/watch/clipPlayback'
import { VIEW_AFTER_SECONDS } from '@/rules/watch/createViewCounter'
import { inUpNextWindow } from '@/rules/watch/inUpNextWindow'
import type { EpisodePhase, EpisodeStore, GrantedSource } from './createEpisodeStore'

/**
 * The events that change the phase. "reopen" opens a finished episode. "wait" means that a TV has paused the
 * episode or is loading it.
 */
type EpisodeEvent = 'open' | 'reopen' | 'play' | 'wait' | 'seek' | 'leaveTv' | 'end'

function phaseAfter(event: EpisodeEvent, phase: EpisodePhase, seconds: number): EpisodePhase {
  switch (event) {
    case 'open':
      return 'opened'
    case 'reopen':
      return 'reopened'
    case 'play':
      // An episode that the viewer had finished still counts as finished during its first seconds.
      return phase === 'reopened' && seconds < VIEW_AFTER_SECONDS ? 'reopened' : 'watching'
    case 'wait':
      // A TV that loads or pauses an ended episode has started it again.
      return phase === 'ended' ? 'watching' : phase
    case 'seek':
      return 'watching'
    case 'leaveTv':
      // The phone's player first has to seek to the position that the TV has reached.
      return phase === 'watching' ? 'returning' : phase
    case 'end':
      return 'ended'
  }
}

/** Values that the player's component passes in after each render. */
export interface EpisodeInputs {
  /** False while the player must not play, for example while the app is in the background. */
  authorized: boolean
  viewerId: string | null
  locale: UiLocale
  clipIntents: PausedClipMemory
  /** The current source, as the service sent it. */
  source: GrantedSource | null
  /** The current source, as the player loads it. */
  media: MediaSource | null
  /** True while this player must wait, because a TV plays the episode or may be playing it. */
  waitsForTv: boolean
  /** Controls the TV that plays the episode instead of this player; null without one. */
  tv: Readonly<{ seekTo: (seconds: number) => void; retry: () => void }> | null
  onPosition: (seconds: number, playing: boolean) => void
  /** Called when the watch screen has to request the episode again. */
  onRenew: () => void
}

/**
 * Creates the state that all modules controlling one episode's player share, such as the phase and the
 * position.
 */
export function createEpisodePlayback(player: VideoPlayer, store: EpisodeStore, inputs: EpisodeInputs) {
  let position = 0
  const episode = {
    player,
    store,
    inputs,
    /** What the service sent for playing the episode; null while the episode is not open. */
    playback: null as Playback | null,
    /**
     * Starts and pauses the player, depending on what the viewer wants and what is allowed. Null until the
     * episode is opened.
     */
    gate: null as ClipPlayback | null,
    /** False while this player must not play, for example while its source loads or a TV plays instead. */
    isActive: () => episode.gate?.active() ?? false,
    phase: () => store.read().phase,
    /** The viewer's last known position in the episode, in seconds. */
    position: () => position,
    /** The only function that changes the phase and the position. */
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
