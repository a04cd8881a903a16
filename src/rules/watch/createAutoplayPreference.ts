import { createTaskQueue } from '../createTaskQueue'
import type { DeviceTextStore } from './textStore'

const KEY = 'vorda_player_autoplay_next'

/** Stores whether the next episode starts by itself. It does by default. */
export function createAutoplayPreference(store: DeviceTextStore) {
  const enqueue = createTaskQueue()

  return {
    async readAutoplayNext(): Promise<boolean> {
      try {
        return (await store.getItemAsync(KEY)) !== 'false'
      } catch {
        return true // the default, because the setting can't be read
      }
    },
    /** Writes run one after another, so that the last choice is stored last. */
    saveAutoplayNext: (on: boolean): Promise<void> => enqueue(() => store.setItemAsync(KEY, String(on))),
  }
}
