import type { UiLocale } from '@/copy/locales'
import { askAs } from './ask'

interface PlaybackRequest {
  /** Null for a guest. */
  viewerId: string | null
  locale: UiLocale
  signal?: AbortSignal
}

/** Requests permission to play an episode. For a locked episode, the response says what it costs. */
export const requestPlayback = (episodeId: string, { viewerId, locale, signal }: PlaybackRequest) =>
  askAs(viewerId)<'playback'>(`/api/episodes/${encodeURIComponent(episodeId)}/playback?locale=${locale}`, {
    body: {},
    signal,
    ifLost: 'sendAgain',
  })
