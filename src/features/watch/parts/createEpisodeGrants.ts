import { ClientError } from '@/client/http/ClientError'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { RetryQueue } from '@/client/retryQueue'
import type { Playback } from '@/contract/works'
import { errorCodeOf } from '@/copy/errorKind'
import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import type { AppActivity } from '@/platform/appActivity'
import type { Network } from '@/platform/network'
import { createStore } from '@/rules/createStore'
import { hasLoadedVideo, type PlayingEpisode } from '@/features/playback/episodeHandoff'
import { episodeStart } from '@/rules/playback/episodeProgress'
import { createGuestEpisodeResume } from '@/rules/watch/createGuestEpisodeResume'
import { VIEW_AFTER_SECONDS } from '@/rules/watch/createViewCounter'
import { playbackSaveWarning } from '@/rules/watch/playbackSaveWarning'
import type { PlaybackStartup } from '@/rules/watch/playbackStartup'

/**
 * The service's permission to play one episode, with what the player needs to start and to save its progress.
 */
export interface EpisodeGrant {
  key: string
  /** What the service sent for the episode. `progressSeconds` is set to where the viewer stopped. */
  playback: Playback
  /** Saves the position of a signed-in viewer. Undefined for a guest. */
  progress?: ProgressSession
  /**
   * The player calls this at each save, so that the episode can reopen at the same position. `playing` is
   * false if the episode is paused or has ended.
   */
  remember: (seconds: number, playing: boolean) => void
  startup: PlaybackStartup
  /** Set when the episode already plays in the mini player. The same player then continues on the page. */
  handedOverEpisode?: PlayingEpisode
  /**
   * True when the player must open paused: the viewer had watched to the end, or had paused before being
   * signed out.
   */
  paused?: boolean
  /** The player stays visible but must not play until a new grant replaces this one. */
  suspended?: true
}

export interface EpisodeRequest {
  /** Identifies the episode, viewer and language. A response to a request with another key is never shown. */
  key: string
  id: string
  /** Null for a guest. */
  viewerId: string | null
  locale: UiLocale
}

export interface EpisodeGrantState {
  grant: EpisodeGrant | null
  /** The message that tells the viewer why the episode could not be loaded. */
  error: string | null
  /** True when the episode does not exist, so a retry cannot help. */
  missing: boolean
  saveWarning: { key: string; text: string } | null
}

interface GrantServices {
  activity: AppActivity
  network: Pick<Network, 'onReconnect'>
  retryQueue: Pick<RetryQueue, 'add'>
  ask(request: EpisodeRequest, signal: AbortSignal): Promise<Playback>
  openProgress(viewerId: string, playback: Playback): ProgressSession
  /** Called with a guest's position, to mark the episode as started. */
  markStarted(episodeId: string, seconds: number): void
  /**
   * Called before an episode opens. If the viewer was about to verify their age for another video, that video
   * no longer starts by itself afterwards.
   */
  observe(request: EpisodeRequest): void
  /** Returns the requested episode if the mini player is playing it and may continue to do so. */
  findPlaying(request: EpisodeRequest): PlayingEpisode | null
  /** Returns the position where the mini player stopped, and deletes it. */
  takeResume(episodeId: string, mediaVersionId: string | null, viewerId: string | null): number | null
  beginStartup(): PlaybackStartup
}

/**
 * Manages the permission to play (the grant) of one watch screen. Requests it when the app is in the
 * foreground, suspends it in the background, and drops it when another page covers the screen.
 */
export function createEpisodeGrants(services: GrantServices) {
  const { activity, network, retryQueue } = services
  const store = createStore<EpisodeGrantState>({
    grant: null,
    error: null,
    missing: false,
    saveWarning: null,
  })
  // Pauses the player and saves its position. Set by the player.
  const suspend: { current: () => Promise<void> } = { current: async () => {} }
  // The key of the screen's current request. A save that fails for an older key shows no warning.
  let currentKey = ''
  let pendingSaves: Promise<unknown> = Promise.resolve()
  // Where the viewer left the episode, and whether it was playing. The episode reopens like that, even if the
  // viewer's session has ended and they are a guest now.
  let lastPlayed: { key: string; playback: Playback; seconds: number; playing: boolean } | null = null
  let guest = { key: '', resume: createGuestEpisodeResume() }
  let activeHold: { request: EpisodeRequest; end(reason: 'covered' | 'renewed'): void } | null = null

  const change = (next: Partial<EpisodeGrantState>) => store.set({ ...store.get(), ...next })

  function dropWarning() {
    if (store.get().saveWarning) change({ saveWarning: null })
  }

  async function savePosition({ key, locale }: EpisodeRequest) {
    try {
      await suspend.current()
      dropWarning()
    } catch (error) {
      if (key === currentKey) change({ saveWarning: { key, text: playbackSaveWarning(error, locale) } })
    }
  }

  function startHold(request: EpisodeRequest) {
    const { key, id, viewerId, locale } = request
    if (guest.key !== key) guest = { key, resume: createGuestEpisodeResume() }
    const { resume } = guest
    // Increases when a request ends, so that its late response is ignored.
    let epoch = 0
    let requestController: AbortController | null = null
    let startup: PlaybackStartup | null = null
    let unfollowSaves = () => {}
    // True when the last request could not reach the service.
    let wasUnreachable = false

    /** Ends the current request and saves the position. */
    function stop() {
      epoch += 1
      requestController?.abort()
      startup?.cancel()
      unfollowSaves() // `savePosition` updates the warning itself
      // The save has to start before `resume.suspend()`, after which `resume` ignores a guest's positions.
      const save = savePosition(request)
      resume.suspend()
      pendingSaves = Promise.all([pendingSaves, save])
    }

    function createContent(answer: Playback, progress: ProgressSession | undefined) {
      // A guest has no progress session, so `resume` remembers their position.
      const guestGrant = progress ? null : resume.authorize(answer)
      const playback = guestGrant?.playback ?? answer
      if (progress) followSaves(progress)
      return {
        playback,
        progress,
        remember(seconds: number, playing: boolean) {
          lastPlayed = { key, playback, seconds, playing }
          if (!guestGrant) return
          services.markStarted(id, seconds)
          guestGrant.remember(seconds)
        },
      }
    }

    /**
     * Returns where the viewer left this video, or null. Clears `lastPlayed`, because it applies to one start
     * only.
     */
    function takeLastPlayed({ episodeId, mediaVersionId }: Playback) {
      const previous = lastPlayed
      lastPlayed = null
      const isSame =
        previous?.playback.episodeId === episodeId && previous.playback.mediaVersionId === mediaVersionId
      return isSame ? previous : null
    }

    /** Ends the current request, and stops the player until `acquire` has a new grant. */
    function pause() {
      stop()
      const { grant } = store.get()
      if (grant && !grant.suspended) change({ grant: { ...grant, suspended: true } })
    }

    /**
     * Removes the save warning after a successful save. The first call of the listener is ignored, because it
     * only reports the current state.
     */
    function followSaves(progress: ProgressSession) {
      let hasInitialState = false
      unfollowSaves = progress.subscribe(saveState => {
        if (hasInitialState && saveState !== 'failed') dropWarning()
        hasInitialState = true
      })
    }

    async function handleResponse(answer: Playback, timing: PlaybackStartup, isCurrent: () => boolean) {
      const progress = viewerId === null ? undefined : services.openProgress(viewerId, answer)
      const savedSeconds = progress ? await progress.ready : answer.progressSeconds
      if (!isCurrent()) return
      const previous = takeLastPlayed(answer)
      const miniPlayerSeconds = services.takeResume(id, answer.mediaVersionId, viewerId)
      // `previous.seconds` is only for guests: a signed-in viewer may have continued elsewhere since.
      const reachedSeconds = viewerId === null ? (miniPlayerSeconds ?? previous?.seconds) : miniPlayerSeconds
      // If the viewer has continued on another device, `isOutdated` is true and that position counts.
      const startSeconds = progress?.isOutdated ? savedSeconds : (reachedSeconds ?? savedSeconds)
      const progressSeconds = Math.min(startSeconds, answer.durationSeconds)
      progress?.adoptResume(progressSeconds)
      const playback = { ...answer, progressSeconds }
      const content = createContent(playback, progress)
      timing.mark('grant')
      const startsAtBeginning = episodeStart(progressSeconds, answer.durationSeconds) < VIEW_AFTER_SECONDS
      // Usually the player itself remembers whether the viewer paused the episode, here or in the mini
      // player. It does not when the viewer has been signed out, or when the episode had ended.
      const paused = previous?.playing === false && (previous.key !== key || startsAtBeginning)
      change({ grant: { key, ...content, startup: timing, paused } })
    }

    /** Continues an episode that already plays in the mini player, without a request to the service. */
    function continueFromMiniPlayer(handedOverEpisode: PlayingEpisode, timing: PlaybackStartup) {
      const { progress, managed } = handedOverEpisode
      const miniPlayerSeconds = services.takeResume(id, handedOverEpisode.playback.mediaVersionId, viewerId)
      // Before the video has loaded, the player's time is not the viewer's position.
      const reachedSeconds = hasLoadedVideo(handedOverEpisode)
        ? managed.player.currentTime
        : miniPlayerSeconds
      const progressSeconds = reachedSeconds ?? handedOverEpisode.playback.progressSeconds
      const playback = { ...handedOverEpisode.playback, progressSeconds }
      const content = createContent(playback, progress)
      change({ grant: { key, ...content, startup: timing, handedOverEpisode } })
    }

    async function acquire() {
      pause()
      wasUnreachable = false
      if (store.get().error !== null) change({ error: null })
      const startEpoch = epoch
      const isCurrent = () => epoch === startEpoch && activity.isActive()
      if (!isCurrent()) return
      const timing = services.beginStartup()
      startup = timing
      // The episode starts at the saved position, so running saves have to finish first.
      await pendingSaves
      if (!isCurrent()) return
      // After an age verification, no other video than this episode may start by itself.
      services.observe(request)
      const playingEpisode = services.findPlaying(request)
      if (playingEpisode) {
        continueFromMiniPlayer(playingEpisode, timing)
        return
      }
      const controller = new AbortController()
      requestController = controller
      timing.mark('request')
      try {
        const answer = await services.ask(request, controller.signal)
        if (isCurrent()) await handleResponse(answer, timing, isCurrent)
      } catch (error) {
        // The request was cancelled or replaced, so its failure does not matter.
        if (epoch !== startEpoch) return
        // The session changed during the request. If another viewer has signed in, the page sends a new
        // request for them. Otherwise this one is repeated.
        if (errorCodeOf(error) === 'SESSION_CHANGED') {
          retryQueue.add(store, async () => isCurrent() && acquire())
          return
        }
        const status = error instanceof ClientError ? error.status : null
        wasUnreachable = status === 0
        change({ grant: null, error: errorMessage(error, locale), missing: status === 404 })
      }
    }

    const stops = [
      activity.onChange(active => (active ? void acquire() : pause())),
      network.onReconnect(() => {
        if (wasUnreachable) void acquire()
      }),
    ]
    activeHold = {
      request,
      end(reason) {
        activeHold = null
        stops.forEach(unsubscribe => unsubscribe())
        stop()
        // If the page shows a notice instead of a player, the notice stays while another page, such as the
        // sign-in page, covers it.
        const { grant } = store.get()
        const keepsNotice = reason === 'covered' && grant?.playback.source === null
        if (grant && !keepsNotice) change({ grant: null })
      },
    }
    void acquire()
  }

  return {
    get: store.get,
    subscribe: store.subscribe,
    /** The player sets `suspend.current` to the function that pauses it and saves its position. */
    suspend,
    setKey(key: string): void {
      currentKey = key
      if (activeHold) return
      // Without `activeHold`, another page may cover this one. If another viewer signs in there, they must
      // not get the former viewer's position.
      lastPlayed = null
      suspend.current = async () => {}
    },
    /** Requests permission to play, and keeps it until the returned function is called. */
    hold(request: EpisodeRequest): () => void {
      startHold(request)
      return () => activeHold?.end('covered')
    },
    /** Drops the current permission to play and requests a new one. */
    renew() {
      const hold = activeHold
      if (!hold) return
      hold.end('renewed')
      startHold(hold.request)
    },
  }
}
