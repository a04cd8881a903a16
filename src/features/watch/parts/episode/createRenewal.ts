import { askPlayback } from '@/client/askPlayback'
import type { MediaSource } from '@/client/media'
import type { Playback } from '@/contract/works'
import { network } from '@/platform/network'
import { playbackFailure } from '@/rules/watch/playbackFailure'
import type { EpisodeCourse } from './EpisodeCourse'

/** Without an answer the error itself has to tell. */
const isOnline = () => network.isOnline().catch(() => null)

/** Tells why an episode does not play, and fetches a source anew when the old one has expired. */
export function createRenewal(
  course: EpisodeCourse,
  replace: (source: MediaSource | null) => Promise<boolean>,
) {
  const { store } = course
  /** The grant whose source expired and was renewed without a word. */
  let renewedUnasked: Playback | null = null
  /** What the player could not play. */
  let failed: MediaSource | null = null

  const isCurrent = (playback: Playback) => course.playback === playback

  async function takeNewSource(playback: Playback) {
    const { viewerId, locale, source, media, onRenew } = course.terms
    const answer = await askPlayback(playback.episodeId, { viewerId, locale })
    if (!isCurrent(playback)) return
    /** Another video has taken its place: only the screen can start that one. */
    if (!answer.source || answer.mediaVersionId !== playback.mediaVersionId) {
      onRenew()
      return
    }
    store.set({ failure: null, renewed: { playback, source: answer.source } })
    /** The player loads another address by itself. */
    if (answer.source.url === source?.url) await replace(media)
  }

  async function renewPlayback(): Promise<void> {
    const { playback } = course
    if (!playback || store.read().renewing || !course.terms.authorized) return
    store.set({ renewing: true })
    try {
      await takeNewSource(playback)
    } catch (error) {
      const online = await isOnline()
      if (isCurrent(playback)) store.set({ failure: playbackFailure(error, online) })
    }
    if (isCurrent(playback)) store.set({ renewing: false })
  }

  async function handleFailure(message: string): Promise<void> {
    const { playback } = course
    failed = course.terms.media
    const online = await isOnline()
    const { authorized, media, source } = course.terms
    /** Meanwhile it plays again, or something else does. */
    if (!playback || !isCurrent(playback) || !authorized || failed !== media) return
    const failure = playbackFailure(message, online, source?.expiresAt)
    if (failure === 'expired' && renewedUnasked !== playback) {
      renewedUnasked = playback
      await renewPlayback()
    } else {
      store.set({ failure })
    }
  }

  return {
    handleFailure,

    /** The player can play. */
    succeed(): void {
      failed = null
      store.set({ failure: null })
    },

    /** A new grant leaves all of that behind, and a source that had failed gets another chance under the same address. */
    async begin(): Promise<void> {
      store.set({ renewing: false, failure: null })
      const { media } = course.terms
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
      network.onReturn(() => {
        if (store.read().failure === 'offline') void renewPlayback()
      }),
  }
}
