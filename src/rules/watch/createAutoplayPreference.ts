import { createTaskQueue } from '../createTaskQueue'
import type { TextStore } from './textStore'

const KEY = 'vorda_player_autoplay_next'

/** Whether the next episode starts by itself: it does, unless this device has been told otherwise. */
export function createAutoplayPreference(store: TextStore) {
  const turn = createTaskQueue()

  return {
    async readAutoplayNext(): Promise<boolean> {
      try {
        return (await store.getItemAsync(KEY)) !== 'false'
      } catch {
        return true // a store that cannot be read says nothing against it
      }
    },
    /** Writes follow one another, so that the last choice stays. */
    saveAutoplayNext: (on: boolean): Promise<void> => turn(() => store.setItemAsync(KEY, String(on))),
  }
}
