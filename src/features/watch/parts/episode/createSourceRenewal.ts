import { requestPlayback } from '@/client/requestPlayback'
import type { MediaSource } from '@/client/media'
import type { Playback } from '@/contract/works'
import { network } from '@/platform/network'
import { playbackFailure } from '@/rules/watch/playbackFailure'
import type { EpisodePlayback } from './EpisodePlayback'

/** Null when the network state is unknown. `playbackFailure` then decides by the error alone. */
const isOnline = () => network.isOnline().catch(() => null)

/**
 * Finds out why an episode does not play, and requests a new source when the old one has expired. In
 * `episode.inputs`, `source` is what the service sent, and `media` is what the player loads for it.
 */
export function createSourceRenewal(
  episode: EpisodePlayback,
  replace: (source: MediaSource | null) => Promise<boolean>,
) {
  const { store } = episode
  // The episode whose expired source was already replaced automatically. If the new source fails too, the
  // viewer sees the failure.
  let autoRenewed: Playback | null = null
  // The source that the player could not play.
  let failedMedia: MediaSource | null = null

  const isCurrent = (playback: Playback) => episode.playback === playback

  async function requestNewSource(playback: Playback) {
    const { viewerId, locale, source, media, onRenew } = episode.inputs
    const answer = await requestPlayback(playback.episodeId, { viewerId, locale })
    if (!isCurrent(playback)) return
    // The episode now has another video or none, so the watch screen has to request it again, with a new
    // player.
    if (!answer.source || answer.mediaVersionId !== playback.mediaVersionId) {
      onRenew()
      return
    }
    store.set({ trouble: null, renewed: { playback, source: answer.source } })
    // If the address has changed, the component loads the new source. If not, the player has to load it again
    // here.
    if (answer.source.url === source?.url) await replace(media)
  }

  async function renewPlayback(): Promise<void> {
    const { playback } = episode
    if (!playback || store.read().trouble === 'renewing' || !episode.inputs.authorized) return
    store.set({ trouble: 'renewing' })
    try {
      await requestNewSource(playback)
    } catch (error) {
      const online = await isOnline()
      if (isCurrent(playback)) store.set({ trouble: playbackFailure(error, online) })
    }
  }

  async function handleFailure(message: string): Promise<void> {
    const { playback } = episode
    failedMedia = episode.inputs.media
    const online = await isOnline()
    const { authorized, media, source } = episode.inputs
    // Ignores the failure if the video plays again, or if another source has been loaded since.
    if (!playback || !isCurrent(playback) || !authorized || failedMedia !== media) return
    const trouble = playbackFailure(message, online, source?.expiresAt)
    if (trouble === 'expired' && autoRenewed !== playback) {
      autoRenewed = playback
      await renewPlayback()
    } else {
      store.set({ trouble })
    }
  }

  return {
    handleFailure,

    /** Called when the player is ready to play. */
    succeed(): void {
      failedMedia = null
      store.set({ trouble: null })
    },

    /**
     * Called each time the episode opens. Clears the last failure. Loads the failed source again, unless
     * another source has replaced it.
     */
    async begin(): Promise<void> {
      store.set({ trouble: null })
      const { media } = episode.inputs
      if (!failedMedia || failedMedia !== media) return
      failedMedia = null
      try {
        await replace(media)
      } catch (error) {
        await handleFailure(String(error))
      }
    },

    /** Called when the viewer retries. An expired source may then be renewed automatically once more. */
    retry(): void {
      autoRenewed = null
      void renewPlayback()
    },

    /** When the network is back, continues a video that failed offline. Returns the unsubscribe function. */
    watch: () =>
      network.onReconnect(() => {
        if (store.read().trouble === 'offline') void renewPlayback()
      }),
  }
}
