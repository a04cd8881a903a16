import type { SaveState, ProgressSessionContext } from './progressSession'

/** Stores the save state of a session and reports its changes, as long as the session is current. */
export function createSaveState({ isCurrent }: ProgressSessionContext, report?: (state: SaveState) => void) {
  let state: SaveState = 'saved'
  const listeners = new Set(report && [report])
  return {
    get: () => state,
    set(next: SaveState) {
      if (next === state || !isCurrent()) return
      state = next
      for (const listener of listeners) listener(state)
    },
    subscribe(listener: (state: SaveState) => void) {
      listeners.add(listener)
      listener(state)
      return () => void listeners.delete(listener)
    },
  }
}
