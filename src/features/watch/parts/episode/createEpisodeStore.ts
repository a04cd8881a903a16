import type { SaveState } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { createStore } from '@/rules/createStore'
import type { PlaybackFailure } from '@/rules/watch/playbackFailure'

export type GrantedSource = NonNullable<Playback['source']>

export type EpisodePhase =
  /** Nothing has played: the place is the grant's, and there is nothing to save. */
  | 'opened'
  /** The same where an earlier visit has seen the end, which counts until the episode is really watched again. */
  | 'reopened'
  /** The viewer is on their way. This player tells where, or the TV that plays in its place. */
  | 'underway'
  /** A TV has stopped here. Until this player is here as well, what it tells of its place is out of date. */
  | 'returning'
  /** The viewer is at the end. */
  | 'ended'

/** What keeps an episode from playing, if only until its source has come anew. */
export type PlaybackTrouble = PlaybackFailure | 'renewing'

/** What the player shows of its episode. It changes now and then, never with the clock. */
export interface EpisodeState {
  phase: EpisodePhase
  /** The end is near. */
  upNext: boolean
  save: SaveState
  canRetrySave: boolean
  /** Why nothing plays, or null. */
  trouble: PlaybackTrouble | null
  /** Takes the place of the source that came with this grant. */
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
