import { askPlayback } from '@/client/askPlayback'
import type { MediaSource } from '@/client/media'
import type { Playback } from '@/contract/works'
import { network } from '@/platform/network'
import { playbackFailure } from '@/rules/watch/playbackFailure'
import type { EpisodePlayback } from './EpisodePlayback'

/** Without an answer the error itself has to tell. */
const isOnline = () => network.isOnline().catch(() => null)

/** Tells why an episode does not play, and fetches a source anew when the old one has expired. */
export function createRenewal(
  episode: EpisodePlayback,
  replace: (source: MediaSource | null) => Promise<boolean>,
) {
  const { store } = episode
  /** The grant whose source expired and was renewed without a word. */
  let renewedUnasked: Playback | null = null
  /** What the player could not play. */
  let failed: MediaSource | null = null

  const isCurrent = (playback: Playback) => episode.playback === playback

  async function takeNewSource(playback: Playback) {
    const { viewerId, locale, source, media, onRenew } = episode.inputs
    const answer = await askPlayback(playback.episodeId, { viewerId, locale })
    if (!isCurrent(playback)) return
    /** Another video has taken its place: only the screen can start that one. */
    if (!answer.source || answer.mediaVersionId !== playback.mediaVersionId) {
      onRenew()
      return
    }
    store.set({ trouble: null, renewed: { playback, source: answer.source } })
    /** The player loads another address by itself. */
    if (answer.source.url === source?.url) await replace(media)
  }

  async function renewPlayback(): Promise<void> {
    const { playback } = episode
    if (!playback || store.read().trouble === 'renewing' || !episode.inputs.authorized) return
    store.set({ trouble: 'renewing' })
    try {
      await takeNewSource(playback)
    } catch (error) {
      const online = await isOnline()
      if (isCurrent(playback)) store.set({ trouble: playbackFailure(error, online) })
    }
  }

  async function handleFailure(message: string): Promise<void> {
    const { playback } = episode
    failed = episode.inputs.media
    const online = await isOnline()
    const { authorized, media, source } = episode.inputs
    /** Meanwhile it plays again, or something else does. */
    if (!playback || !isCurrent(playback) || !authorized || failed !== media) return
    const trouble = playbackFailure(message, online, source?.expiresAt)
    if (trouble === 'expired' && renewedUnasked !== playback) {
      renewedUnasked = playback
      await renewPlayback()
    } else {
      store.set({ trouble })
    }
  }

  return {
    handleFailure,

    /** The player can play. */
    succeed(): void {
      failed = null
      store.set({ trouble: null })
    },

    /** A new grant leaves all of that behind, and a source that had failed gets another chance under the same address. */
    async begin(): Promise<void> {
      store.set({ trouble: null })
      const { media } = episode.inputs
      if (!failed || failed !== media) return
      failed = null
      try {
        await replace(media)
      } catch (error) {
        await handleFailure(String(error))
      }
    },

    /** The viewer asks for it, which allows another silent renewal later. */
    retry(): void {
      renewedUnasked = null
      void renewPlayback()
    },

    /** A video that stopped for want of a network goes on when that is back; one that plays is left alone. */
    watch: () =>
      network.onReconnect(() => {
        if (store.read().trouble === 'offline') void renewPlayback()
      }),
  }
}
