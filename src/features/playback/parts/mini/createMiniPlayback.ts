import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import { subscribePlayState, playStateOf, type PlayState } from '@/features/watch/subscribePlayState'
import type { VideoPlayer } from '@/platform/video'
import { createStore } from '@/rules/createStore'
import { audioFocus } from '@/rules/playback/audioFocus'
import { episodeStart } from '@/rules/playback/episodeProgress'
import { miniCheckpoint, miniResume } from '@/rules/playback/miniBar'
import type { MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { hasValidSource, hasLoadedVideo, type PlayingEpisode } from '../../episodeHandoff'

const CHECKPOINT_MS = 5000

export interface MiniPlaybackState {
  /** The service's permission to play the episode, with the URL of its video. Null until it has loaded. */
  playback: Playback | null
  /** Why nothing plays: an error, or `'unavailable'` when only the watch page can play the episode. */
  failure: 'error' | 'unavailable' | null
  /** True once the player is at the position where the viewer left off. */
  ready: boolean
  /** The state that the play button shows. */
  playState: PlayState
  /** True at the end of the episode. The play button then plays it from the start. */
  ended: boolean
  /** How much of the episode has been played, from 0 to 1. */
  fraction: number
  /** Number of retries. Each one requests the episode from the service again. */
  tries: number
}

interface MiniServices {
  ask(signal: AbortSignal): Promise<Playback>
  openProgress(viewerId: string, playback: Playback): ProgressSession
}

interface MiniPlaybackOptions {
  target: MiniPlayerTarget
  player: VideoPlayer
  /** The episode of the folded watch page, if it can be continued. */
  handedOverEpisode: PlayingEpisode | null
}

async function ignoreFailure(task: Promise<unknown> | undefined) {
  try {
    await task
  } catch {
    // The progress session has stored the position, and sends it when the network is back.
  }
}

/** Plays the mini player's episode and saves the position. */
export function createMiniPlayback({ target, player, handedOverEpisode }: MiniPlaybackOptions) {
  const loadedEpisode = handedOverEpisode && hasLoadedVideo(handedOverEpisode) ? handedOverEpisode : null
  const store = createStore<MiniPlaybackState>({
    playback: handedOverEpisode?.playback ?? null,
    failure: null,
    ready: loadedEpisode !== null,
    playState: playStateOf(player),
    ended: loadedEpisode !== null && isEnd(target.seconds, loadedEpisode.playback),
    fraction: 0,
    tries: 0,
  })
  // Language in which the episode was requested. Null when it has to be requested again.
  let grantedFor: UiLocale | null = handedOverEpisode?.locale ?? null
  let progress = handedOverEpisode?.progress
  // True once the player has played. The position is not saved before that.
  let hasPlayed = player.playing
  // Whether the viewer wants the episode to play. Pauses by the app don't change this.
  let wantsToPlay = target.playing
  // True from a pause by `sleep` until the viewer plays the episode again.
  let isAsleep = false
  // The position to continue from after reloading, in seconds.
  let resumeSeconds: number | null = null
  let conditions = { live: false, isSameViewer: true }
  let savedAt = 0
  let isLeaving = false

  const change = (changes: Partial<MiniPlaybackState>) => store.set({ ...store.get(), ...changes })

  /** True for a position so close to the end that `episodeStart` starts the episode over. */
  function isEnd(seconds: number, { durationSeconds }: Playback) {
    return seconds >= durationSeconds - 0.25
  }

  function currentSeconds(): number {
    const { playback, ready, ended } = store.get()
    if (!playback || !ready) return resumeSeconds ?? target.seconds
    return miniCheckpoint(player.currentTime, playback.durationSeconds, ended)
  }

  function save(throttled = false): void {
    const { ready, ended } = store.get()
    if (!ready || !conditions.isSameViewer || !(hasPlayed || ended)) return
    void ignoreFailure(progress?.capture(currentSeconds(), throttled, hasPlayed))
  }

  function fail(failure: 'error' | 'unavailable') {
    if (store.get().ready) resumeSeconds = currentSeconds()
    change({ failure, ready: false })
  }

  function playIfAllowed() {
    if (wantsToPlay && !isAsleep && conditions.live && !store.get().ended && !player.playing) player.play()
  }

  /**
   * Called when another video starts. `update` continues the episode once the viewer has left the page of
   * that video.
   */
  function pauseForOtherVideo() {
    if (!store.get().ended) player.pause()
  }

  function onTime(seconds: number, now: number) {
    const { playback, ready } = store.get()
    if (ready && now - savedAt >= CHECKPOINT_MS) {
      savedAt = now
      save(true) // throttled
    }
    const duration = player.duration > 0 ? player.duration : (playback?.durationSeconds ?? 0)
    change({ fraction: duration > 0 ? Math.min(1, seconds / duration) : 0 })
  }

  /** Increases `tries`, so that the episode is requested from the service again. */
  function retry(): void {
    isAsleep = false
    grantedFor = null
    change({ failure: null, tries: store.get().tries + 1 })
  }

  return {
    read: store.get,
    subscribe: store.subscribe,
    currentSeconds,
    save,

    /**
     * Call when `live` or `isSameViewer` changes. `live` is true while the episode may play over the current
     * page, and `isSameViewer` until the viewer signs in or out.
     */
    update(newConditions: { live: boolean; isSameViewer: boolean }): void {
      const becomesLive = newConditions.live && !conditions.live
      conditions = newConditions
      if (becomesLive && store.get().ready) playIfAllowed()
    },

    /**
     * Requests the episode from the service. Does nothing if it was already requested in this language.
     * Returns the function that cancels the request.
     */
    requestGrant(locale: UiLocale, { ask, openProgress }: MiniServices): () => void {
      if (grantedFor === locale) return () => {}
      grantedFor = locale
      if (store.get().ready) resumeSeconds = currentSeconds()
      // After the end of a video or an error, the player would play the next source by itself, so it is
      // paused first.
      player.pause()
      change({ playback: null, failure: null, ready: false })
      const controller = new AbortController()
      const { signal } = controller
      async function request() {
        const answer = await ask(signal)
        if (signal.aborted) return
        const session = target.viewerId === null ? undefined : openProgress(target.viewerId, answer)
        const progressSeconds = session ? await session.ready : answer.progressSeconds
        if (signal.aborted) return
        const playback = { ...answer, progressSeconds }
        // The viewer has continued the episode on another device, so the position reached there is used.
        if (session?.isOutdated) resumeSeconds = progressSeconds
        // The session saves nothing until the episode has played on from this position.
        session?.adoptResume(miniResume(target, playback, target.viewerId))
        progress = session
        if (playback.source) change({ playback })
        else fail('unavailable')
      }
      request().catch(() => {
        if (!signal.aborted) fail('error')
      })
      return () => {
        controller.abort()
        // Without `playback`, the next call has to request the episode again.
        if (!store.get().playback) grantedFor = null
      }
    },

    retry,

    /** Call when the player has loaded the episode's video. */
    becomeReady(): void {
      const { playback, ready, failure } = store.get()
      if (!playback || ready || failure) return
      const seconds = resumeSeconds ?? miniResume(target, playback, target.viewerId)
      hasPlayed = false
      player.currentTime = episodeStart(seconds, playback.durationSeconds)
      change({ ready: true, ended: isEnd(seconds, playback) })
      playIfAllowed()
    },

    fail: () => fail('error'),

    /** Plays or pauses. Returns whether the viewer wants the episode to play. */
    toggle(): boolean {
      const { playback, ended } = store.get()
      wantsToPlay = !player.playing
      isAsleep = false
      // `retry` requests a new URL for the video if the old one has expired during a long pause.
      if (!wantsToPlay) player.pause()
      else if (playback && !ended && !hasValidSource(playback)) retry()
      else player.play()
      return wantsToPlay
    },

    /** Call when the viewer leaves the app. The episode stays paused when they return. */
    sleep(): void {
      isAsleep = true
      player.pause()
      save()
    },

    /** Listens to the player's events. Returns the function that stops listening. */
    watch(now: () => number): () => void {
      let releaseAudioFocus = () => {}
      const takeAudioFocus = () => {
        if (!isLeaving) releaseAudioFocus = audioFocus.begin(pauseForOtherVideo)
      }
      const subscriptions = [
        player.addListener('playingChange', ({ isPlaying }) => {
          if (!isPlaying) {
            save()
            return
          }
          hasPlayed = true
          // The viewer may have started the player with earphones or a watch.
          wantsToPlay = true
          isAsleep = false
          takeAudioFocus()
          if (store.get().ended) player.currentTime = 0
          change({ ended: false })
        }),
        player.addListener('timeUpdate', ({ currentTime }) => onTime(currentTime, now())),
        player.addListener('playToEnd', () => {
          hasPlayed = true
          change({ ended: true, fraction: 1 })
          save()
        }),
        player.addListener('statusChange', ({ status }) => {
          if (status === 'error' && store.get().playback) fail('error')
        }),
      ]
      // The player may have started before these listeners were added.
      hasPlayed ||= player.playing
      // An episode that still waits for data takes the audio focus too, so that a short can pause it. Otherwise
      // the episode would interrupt the short as soon as the data arrive.
      if (player.playing || wantsToPlay) takeAudioFocus()
      const unsubscribe = subscribePlayState(
        player,
        playState => change({ playState }),
        store.get().playState,
      )
      onTime(player.currentTime, now())
      return () => {
        unsubscribe()
        subscriptions.forEach(subscription => subscription.remove())
        releaseAudioFocus()
      }
    },

    /**
     * Call before closing or expanding the bar. Returns false if the bar is already being closed or expanded.
     */
    leave(): boolean {
      if (isLeaving) return false
      isLeaving = true
      return true
    },
    /** Call when the bar unmounts. */
    end(): void {
      if (!isLeaving) save()
    },

    retrySaves: () => void ignoreFailure(progress?.retry()),

    /**
     * Returns what the watch page needs to continue without a pause, or null if it has to request the episode
     * again.
     */
    prepareHandover(): Pick<PlayingEpisode, 'playback' | 'progress'> | null {
      const { playback, ready, ended, failure } = store.get()
      if (!playback || failure || !conditions.isSameViewer) return null
      // Opening the episode plays it, unless the viewer has paused it. An ended episode starts over.
      if (ready && ended) player.currentTime = 0
      if (ready && (ended || wantsToPlay)) player.play()
      return { playback, progress }
    },
  }
}
