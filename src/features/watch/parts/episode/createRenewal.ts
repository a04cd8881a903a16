import { askPlayback } from '@/client/askPlayback'
import type { MediaSource } from '@/client/media'
import type { Playback } from '@/contract/works'
import { network } from '@/platform/network'
import { playbackFailure } from '@/rules/watch/playbackFailure'
import type { EpisodeCourse } from './EpisodeCourse'

/** False when the device knows that it is offline, null when nothing is certain. */
async function isOnline(): Promise<false | null> {
  try {
    return (await network.isOnline()) ? null : false
  } catch {
    return null // without an answer the error itself has to tell
  }
}

/** Tells why an episode does not play, and fetches a source anew when the old one has expired. */
export function createRenewal(
  course: EpisodeCourse,
  replace: (source: MediaSource | null) => Promise<boolean>,
) {
  const { player, store } = course
  /** Moves on with every other source, state and failure; a failure that it has left behind is void. */
  let generation = 0
  /** The grant whose source expired and was renewed without a word. */
  let renewedUnasked: Playback | null = null
  let renewing: Playback | null = null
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
    /** The player loads another address by itself, and finds its place when that is ready. */
    if (answer.source.url !== source?.url) return
    if ((await replace(media)) && isCurrent(playback)) player.currentTime = course.resumeAt ?? course.position
  }

  async function renew(): Promise<void> {
    const { playback } = course
    if (!playback || renewing === playback || !course.terms.authorized) return
    renewing = playback
    course.resumeAt = course.position
    store.set({ renewing: true })
    try {
      await takeNewSource(playback)
    } catch (error) {
      const online = await isOnline()
      if (isCurrent(playback)) store.set({ failure: playbackFailure(error, online) })
    }
    if (renewing === playback) renewing = null
    if (isCurrent(playback)) store.set({ renewing: false })
  }

  async function fail(message: string): Promise<void> {
    const { playback, terms } = course
    failed = terms.media
    if (!playback || !terms.authorized) return
    const mine = ++generation
    const online = await isOnline()
    if (!isCurrent(playback) || generation !== mine) return
    const failure = playbackFailure(message, online, course.terms.source?.expiresAt)
    if (failure === 'expired' && renewedUnasked !== playback) {
      renewedUnasked = playback
      await renew()
    } else {
      store.set({ failure })
    }
  }

  return {
    fail,

    /** The player's source or the grant has changed. */
    moveOn: () => void generation++,

    /** The player can play. */
    succeed(): void {
      generation++
      failed = null
      store.set({ failure: null })
    },

    /** Under a new grant a source that had failed gets another chance, also where its address is the same. */
    async tryAgain(): Promise<void> {
      const { media } = course.terms
      if (!failed || failed !== media) return
      failed = null
      try {
        await replace(media)
      } catch (error) {
        await fail(String(error))
      }
    },

    /** The viewer asks for it, which allows another silent renewal later. */
    retry(): void {
      renewedUnasked = null
      void renew()
    },

    /** A video that stopped for want of a network goes on when that is back; one that plays is left alone. */
    watch: () =>
      network.onReturn(() => {
        if (store.read().failure === 'offline') void renew()
      }),
  }
}
