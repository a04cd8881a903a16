import type { MediaSource } from '@/client/media'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import type { ManagedPlayer } from '@/features/watch/useManagedVideoPlayer'

/** An episode that plays, with all that it takes to go on with it elsewhere. */
export interface PlayingEpisode {
  managed: ManagedPlayer
  media: MediaSource
  playback: Playback
  /** Of a signed-in viewer. */
  progress?: ProgressSession
  viewerId: string | null
  locale: UiLocale
}

/** How long it plays without anyone to show it. */
const LONGEST_WAY_MS = 5000

let given: { episode: PlayingEpisode; waits: () => boolean } | null = null

/** Whether its video can be loaded: an address ends after a while. */
export function hasValidSource({ source }: Playback): boolean {
  if (!source) return false
  return source.expiresAt === null || Date.parse(source.expiresAt) > Date.now()
}

/** What is loaded of a source already. It plays on until a component has found the address for itself. */
export const playingMedia = (
  episode: PlayingEpisode | null,
  source: Playback['source'],
): MediaSource | null => (episode && episode.playback.source === source ? episode.media : null)

/** Whether its player stands at the viewer's place; before, it has only begun to load. */
export const isRunning = ({ managed }: PlayingEpisode): boolean => managed.read().initialized

/** Carries an episode between the watch page and the mini player without a pause and without a new grant. */
export const episodeHandoff = {
  give(episode: PlayingEpisode): void {
    given = { episode, waits: episode.managed.passOn(LONGEST_WAY_MS) }
  },
  /**
   * The episode on its way, until someone mounts its player. Who cannot go on with it starts a player of their own,
   * beside which it falls silent.
   */
  find(episodeId: string, viewerId: string | null, locale: UiLocale): PlayingEpisode | null {
    if (!given?.waits()) return null
    const { episode } = given
    const isWanted =
      episode.playback.episodeId === episodeId && episode.viewerId === viewerId && episode.locale === locale
    if (isWanted && hasValidSource(episode.playback)) return episode
    given = null
    /** Components ask while they render, when nothing else may change. */
    queueMicrotask(() => episode.managed.player.pause())
    return null
  },
}
