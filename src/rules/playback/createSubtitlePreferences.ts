import { createTaskQueue } from '../createTaskQueue'
import { parsedJson } from '../parsedJson'
import { recordOf } from '../recordOf'
import type { DeviceTextStore } from '../watch/textStore'
import type { SubtitlePreference } from './subtitlePreference'

const KEY = 'vorda_player_subtitles'

export function createSubtitlePreferences(store: DeviceTextStore) {
  const enqueue = createTaskQueue()

  return {
    /** Returns the stored choice unchecked; `resolveSubtitlePreference` checks it. */
    async readSubtitlePreference(): Promise<Readonly<Record<string, unknown>> | null> {
      const text = await store.getItemAsync(KEY).catch(() => null) // a failed read counts as no choice
      return recordOf(parsedJson(text ?? ''))
    },

    /** Stores the choices one after another, so that an earlier one never overwrites the last one. */
    saveSubtitlePreference({ language, enabled, size }: SubtitlePreference): Promise<void> {
      return enqueue(() => store.setItemAsync(KEY, JSON.stringify({ language, enabled, size })))
    },
  }
}
