import type { UiLocale } from '@/copy/locales'
import { askAs } from './ask'

interface Asker {
  /** Null for a guest. */
  viewerId: string | null
  locale: UiLocale
  signal?: AbortSignal
}

/** Asks for the leave to play an episode; without it the answer tells what the episode costs. */
export const askPlayback = (episodeId: string, { viewerId, locale, signal }: Asker) =>
  askAs(viewerId)<'playback'>(`/api/episodes/${encodeURIComponent(episodeId)}/playback?locale=${locale}`, {
    body: {},
    signal,
    ifLost: 'sendAgain',
  })
