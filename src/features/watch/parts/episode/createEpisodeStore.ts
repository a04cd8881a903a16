import type { SaveState } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { createStore } from '@/rules/createStore'
import type { PlaybackFailure } from '@/rules/watch/playbackFailure'

export type GrantedSource = NonNullable<Playback['source']>

export type EpisodePhase =
  /** Nothing has played yet, so there is no new position to save. */
  | 'opened'
  /**
   * Like "opened", for an episode that the viewer has finished. It stays finished until the viewer watches 3
   * seconds of it or seeks.
   */
  | 'reopened'
  /** The viewer is watching, on the phone or on a TV. */
  | 'watching'
  /**
   * Playback has returned from a TV, and the phone's player is seeking to the TV's last position. The
   * positions that the player reports on the way are ignored.
   */
  | 'returning'
  | 'ended'

/** Why an episode does not play. "renewing" means that a new source is being requested. */
export type PlaybackTrouble = PlaybackFailure | 'renewing'

/**
 * What the player's component renders. The position is not part of it, so the component doesn't render every
 * second.
 */
export interface EpisodeState {
  phase: EpisodePhase
  /** True near the end, when the next episode is offered. */
  upNext: boolean
  save: SaveState
  canRetrySave: boolean
  /** Why nothing plays; null while the episode can play. */
  trouble: PlaybackTrouble | null
  /** The new source that was requested because the source in `playback` had expired or failed. */
  renewed: Readonly<{ playback: Playback; source: GrantedSource }> | null
}

export function createEpisodeStore() {
  const store = createStore<EpisodeState>({
    phase: 'opened',
    upNext: false,
    save: 'saved',
    canRetrySave: true,
    trouble: null,
    renewed: null,
  })
  return {
    read: store.get,
    subscribe: store.subscribe,
    set(changes: Partial<EpisodeState>): void {
      const state = store.get()
      // Equal values are not stored, because that would render the component again.
      const keys = Object.keys(changes) as (keyof EpisodeState)[]
      if (keys.some(key => changes[key] !== state[key])) store.set({ ...state, ...changes })
    },
  }
}

export type EpisodeStore = ReturnType<typeof createEpisodeStore>
