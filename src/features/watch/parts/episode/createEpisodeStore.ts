import type { SaveState } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { createStore } from '@/rules/createStore'
import type { PlaybackFailure } from '@/rules/watch/playbackFailure'

export type GrantedSource = NonNullable<Playback['source']>

export type EpisodePhase =
  /** Nothing has played yet. The position is the grant's, so there is nothing to save. */
  | 'opened'
  /**
   * Like "opened", for an episode that the viewer has finished. It counts as finished until they have watched
   * 3 seconds of it or seek.
   */
  | 'reopened'
  /** The viewer is watching. This player reports the position, or the TV that plays instead. */
  | 'watching'
  /** A TV has stopped at this position. The player's own position is ignored until it gets there. */
  | 'returning'
  /** The viewer is at the end. */
  | 'ended'

/** Why an episode does not play. "renewing" means that a new source is being requested. */
export type PlaybackTrouble = PlaybackFailure | 'renewing'

/** What the player shows of its episode. It does not change with every second of playback. */
export interface EpisodeState {
  phase: EpisodePhase
  /** True near the end, when the next episode is offered. */
  upNext: boolean
  save: SaveState
  canRetrySave: boolean
  /** Why nothing plays; null while the episode can play. */
  trouble: PlaybackTrouble | null
  /** A new source that replaces the one from `playback`. */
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
    set(news: Partial<EpisodeState>): void {
      const state = store.get()
      const names = Object.keys(news) as (keyof EpisodeState)[]
      if (names.some(name => news[name] !== state[name])) store.set({ ...state, ...news })
    },
  }
}

export type EpisodeStore = ReturnType<typeof createEpisodeStore>
