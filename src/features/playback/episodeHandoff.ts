import type { MediaSource } from '@/client/media'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import type { ManagedPlayer } from '@/features/watch/useManagedVideoPlayer'

/** An episode that is playing, with everything that another page needs to continue it. */
export interface PlayingEpisode {
  managed: ManagedPlayer
  media: MediaSource
  playback: Playback
  /** Saves the viewer's position. Only for a signed-in viewer. */
  progress?: ProgressSession
  viewerId: string | null
  locale: UiLocale
}

/** How long a handed-over player keeps playing while no page has mounted it yet. */
const MAX_UNMOUNTED_MS = 5000

let handedOver: { episode: PlayingEpisode; isWaiting: () => boolean } | null = null

/** Returns false when the URL of the episode's video has expired. */
export function hasValidSource({ source }: Playback): boolean {
  if (!source) return false
  return source.expiresAt === null || Date.parse(source.expiresAt) > Date.now()
}

/**
 * Returns the media that a handed-over episode already plays, so that the page needn't wait for
 * `useMediaSource`. Null if the episode has another source than `source`.
 */
export const handedOverMedia = (
  episode: PlayingEpisode | null,
  source: Playback['source'],
): MediaSource | null => (episode && episode.playback.source === source ? episode.media : null)

/** Whether the player has loaded the video. Before that, the player's time is not the viewer's position. */
export const hasLoadedVideo = ({ managed }: PlayingEpisode): boolean => managed.read().initialized

/**
 * Passes a playing episode between the watch page and the mini player, so that it continues without a pause
 * and is not requested from the service again.
 */
export const episodeHandoff = {
  give(episode: PlayingEpisode): void {
    handedOver = { episode, isWaiting: episode.managed.keepAlive(MAX_UNMOUNTED_MS) }
  },
  /**
   * Returns the handed-over episode if no page has continued it yet, otherwise null. If the episode doesn't
   * match the arguments or its video URL has expired, pauses and discards it.
   */
  findOrDiscard(episodeId: string, viewerId: string | null, locale: UiLocale): PlayingEpisode | null {
    if (!handedOver?.isWaiting()) return null
    const { episode } = handedOver
    const matchesRequest =
      episode.playback.episodeId === episodeId && episode.viewerId === viewerId && episode.locale === locale
    if (matchesRequest && hasValidSource(episode.playback)) return episode
    handedOver = null
    // `MiniBar` calls `findOrDiscard` while rendering, when React allows no other state changes, so the
    // player is paused right after that.
    queueMicrotask(() => episode.managed.player.pause())
    return null
  },
}
