import type { SaveState } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import type { PlaybackFailure } from '@/rules/watch/playbackFailure'

export type GrantedSource = NonNullable<Playback['source']>

/** What the player shows of its episode. It changes now and then, never with the clock. */
export interface EpisodeState {
  /** The viewer is at the end. */
  ended: boolean
  /** The end is near. */
  upNext: boolean
  save: SaveState
  canRetrySave: boolean
  /** Why nothing plays, or null. */
  failure: PlaybackFailure | null
  renewing: boolean
  /** Takes the place of the source that came with this grant. */
  renewed: Readonly<{ playback: Playback; source: GrantedSource }> | null
}

export function createEpisodeStore() {
  const listeners = new Set<() => void>()
  let state: EpisodeState = {
    ended: false,
    upNext: false,
    save: 'saved',
    canRetrySave: true,
    failure: null,
    renewing: false,
    renewed: null,
  }
  return {
    read: () => state,
    subscribe(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    set(news: Partial<EpisodeState>): void {
      const next = { ...state, ...news }
      const names = Object.keys(news) as (keyof EpisodeState)[]
      if (names.every(name => next[name] === state[name])) return
      state = next
      listeners.forEach(listener => listener())
    },
  }
}

export type EpisodeStore = ReturnType<typeof createEpisodeStore>
