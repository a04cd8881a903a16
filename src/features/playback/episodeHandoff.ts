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
  /** Only for a signed-in viewer. */
  progress?: ProgressSession
  viewerId: string | null
  locale: UiLocale
}

/** How long a player keeps playing after it was handed over but not mounted again. */
const MAX_UNMOUNTED_MS = 5000

let handedOver: { episode: PlayingEpisode; waits: () => boolean } | null = null

/** Whether the grant's media URL can still be loaded. It expires after a while. */
export function hasValidSource({ source }: Playback): boolean {
  if (!source) return false
  return source.expiresAt === null || Date.parse(source.expiresAt) > Date.now()
}

/** Returns the media of a handed-over episode, for use until `useMediaSource` has resolved `source`. */
export const handedOverMedia = (
  episode: PlayingEpisode | null,
  source: Playback['source'],
): MediaSource | null => (episode && episode.playback.source === source ? episode.media : null)

/** Whether the player has loaded the video. Before that, its time is not the viewer's position. */
export const hasLoadedVideo = ({ managed }: PlayingEpisode): boolean => managed.read().initialized

/** Carries an episode between the watch page and the mini player without a pause and without a new grant. */
export const episodeHandoff = {
  give(episode: PlayingEpisode): void {
    handedOver = { episode, waits: episode.managed.passOn(MAX_UNMOUNTED_MS) }
  },
  /**
   * Returns the episode that was handed over, until its player is mounted. If it can't be continued here,
   * pauses its player and returns null.
   */
  find(episodeId: string, viewerId: string | null, locale: UiLocale): PlayingEpisode | null {
    if (!handedOver?.waits()) return null
    const { episode } = handedOver
    const isWanted =
      episode.playback.episodeId === episodeId && episode.viewerId === viewerId && episode.locale === locale
    if (isWanted && hasValidSource(episode.playback)) return episode
    handedOver = null
    /** Components call this while rendering, when no other state may change. */
    queueMicrotask(() => episode.managed.player.pause())
    return null
  },
}
