import { createTaskQueue } from '../createTaskQueue'
import { parsedJson } from '../parsedJson'
import { recordOf } from '../recordOf'
import type { TextStore } from '../watch/textStore'
import type { SubtitlePreference } from './subtitlePreference'

const KEY = 'vorda_player_subtitles'

/** Keeps the subtitle choice on the device. */
export function createSubtitlePreferences(store: TextStore) {
  const turn = createTaskQueue()

  return {
    /** What was stored, unchecked; `resolveSubtitlePreference` makes sense of it. */
    async readSubtitlePreference(): Promise<Readonly<Record<string, unknown>> | null> {
      const text = await store.getItemAsync(KEY).catch(() => null) // what cannot be read was never chosen
      return recordOf(parsedJson(text ?? ''))
    },

    /** Writes follow one another, so that the last choice stays. */
    saveSubtitlePreference({ language, enabled, size }: SubtitlePreference): Promise<void> {
      return turn(() => store.setItemAsync(KEY, JSON.stringify({ language, enabled, size })))
    },
  }
}
