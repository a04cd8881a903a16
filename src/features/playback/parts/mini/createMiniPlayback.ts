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
  passedOn: PlayingEpisode | null
}

async function ignoreFailure(task: Promise<unknown> | undefined) {
  try {
    await task
  } catch {
    // The progress session has stored the position, and sends it when the network is back.
  }
}

/** Plays the mini player's episode and saves the position. */
export function createMiniPlayback({ target, player, passedOn }: MiniPlaybackOptions) {
  const running = passedOn && hasLoadedVideo(passedOn) ? passedOn : null
  const store = createStore<MiniPlaybackState>({
    playback: passedOn?.playback ?? null,
    failure: null,
    ready: running !== null,
    playState: playStateOf(player),
    ended: running !== null && isEnd(target.seconds, running.playback),
    fraction: 0,
    tries: 0,
  })
  let grantedFor: UiLocale | null = passedOn?.locale ?? null
  let progress = passedOn?.progress
  /** True once the player has played. The position is not saved before that. */
  let played = player.playing
  /** Whether the viewer wants the episode to play. Pauses by the app don't change this. */
  let wanted = target.playing
  /** True from a pause by `sleep` until the viewer plays the episode again. */
  let asleep = false
  /** The position to continue from after reloading, in seconds. */
  let reached: number | null = null
  let terms = { live: false, mine: true }
  let checkedAt = 0
  let left = false

  const change = (news: Partial<MiniPlaybackState>) => store.set({ ...store.get(), ...news })

  function isEnd(seconds: number, { durationSeconds }: Playback) {
    return seconds >= durationSeconds - 0.25
  }

  function place(): number {
    const { playback, ready, ended } = store.get()
    if (!playback || !ready) return reached ?? target.seconds
    return miniCheckpoint(player.currentTime, playback.durationSeconds, ended)
  }

  function save(throttled = false): void {
    const { ready, ended } = store.get()
    if (!ready || !terms.mine || !(played || ended)) return
    void ignoreFailure(progress?.capture(place(), throttled, played))
  }

  function fail(failure: 'error' | 'unavailable') {
    if (store.get().ready) reached = place()
    change({ failure, ready: false })
  }

  function goOn() {
    if (wanted && !asleep && terms.live && !store.get().ended && !player.playing) player.play()
  }

  /**
   * Called when another video starts. `update` continues the episode once the viewer has left the page of
   * that video.
   */
  function pauseForOther() {
    if (!store.get().ended) player.pause()
  }

  function onTime(seconds: number, now: number) {
    const { playback, ready } = store.get()
    if (ready && now - checkedAt >= CHECKPOINT_MS) {
      checkedAt = now
      save(true)
    }
    const duration = player.duration > 0 ? player.duration : (playback?.durationSeconds ?? 0)
    change({ fraction: duration > 0 ? Math.min(1, seconds / duration) : 0 })
  }

  /** Increases `tries`, so that the episode is requested from the service again. */
  function retry(): void {
    asleep = false
    grantedFor = null
    change({ failure: null, tries: store.get().tries + 1 })
  }

  return {
    read: store.get,
    subscribe: store.subscribe,
    place,
    save,

    /**
     * Call when `live` or `mine` changes. `live` is true while the episode may play over the current page,
     * and `mine` while the viewer who started it is signed in.
     */
    update(now: { live: boolean; mine: boolean }): void {
      const begins = now.live && !terms.live
      terms = now
      if (begins && store.get().ready) goOn()
    },

    /**
     * Requests the episode from the service. Does nothing if it was already requested in this language.
     * Returns the function that cancels the request.
     */
    requestGrant(locale: UiLocale, { ask, openProgress }: MiniServices): () => void {
      if (grantedFor === locale) return () => {}
      grantedFor = locale
      if (store.get().ready) reached = place()
      /**
       * After the end of a video or an error, the player would play the next source by itself, so it is
       * paused first.
       */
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
        /** The viewer has continued the episode on another device, so the position reached there is used. */
        if (session?.isOutdated) reached = progressSeconds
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
        if (!store.get().playback) grantedFor = null
      }
    },

    retry,

    /** Call when the player has loaded the episode's video. */
    becomeReady(): void {
      const { playback, ready, failure } = store.get()
      if (!playback || ready || failure) return
      const seconds = reached ?? miniResume(target, playback, target.viewerId)
      played = false
      player.currentTime = episodeStart(seconds, playback.durationSeconds)
      change({ ready: true, ended: isEnd(seconds, playback) })
      goOn()
    },

    fail: () => fail('error'),

    /** Plays or pauses. Returns whether the viewer wants the episode to play. */
    toggle(): boolean {
      const { playback, ended } = store.get()
      wanted = !player.playing
      asleep = false
      if (!wanted) player.pause()
      else if (playback && !ended && !hasValidSource(playback)) retry()
      else player.play()
      return wanted
    },

    /** Call when the viewer leaves the app. The episode stays paused when they return. */
    sleep(): void {
      asleep = true
      player.pause()
      save()
    },

    /** Listens to the player's events. Returns the function that stops listening. */
    watch(now: () => number): () => void {
      let fallSilent = () => {}
      const sound = () => {
        if (!left) fallSilent = audioFocus.begin(pauseForOther)
      }
      const subscriptions = [
        player.addListener('playingChange', ({ isPlaying }) => {
          if (!isPlaying) {
            save()
            return
          }
          played = true
          /** The viewer may have started the player with earphones or a watch. */
          wanted = true
          asleep = false
          sound()
          if (store.get().ended) player.currentTime = 0
          change({ ended: false })
        }),
        player.addListener('timeUpdate', ({ currentTime }) => onTime(currentTime, now())),
        player.addListener('playToEnd', () => {
          played = true
          change({ ended: true, fraction: 1 })
          save()
        }),
        player.addListener('statusChange', ({ status }) => {
          if (status === 'error' && store.get().playback) fail('error')
        }),
      ]
      /** The player may have started before these listeners were added. */
      played ||= player.playing
      if (player.playing) sound()
      const unfollow = subscribePlayState(player, playState => change({ playState }), store.get().playState)
      onTime(player.currentTime, now())
      return () => {
        unfollow()
        subscriptions.forEach(subscription => subscription.remove())
        fallSilent()
      }
    },

    /**
     * Call before closing or expanding the bar. Returns false if the bar is already being closed or expanded.
     */
    leave(): boolean {
      if (left) return false
      left = true
      return true
    },
    /** Call when the bar unmounts. */
    end(): void {
      if (!left) save()
    },

    retrySaves: () => void ignoreFailure(progress?.retry()),

    /** Returns what the watch page needs to continue without a pause, or null if it has to start over. */
    prepareHandover(): Pick<PlayingEpisode, 'playback' | 'progress'> | null {
      const { playback, ready, ended, failure } = store.get()
      if (!playback || failure || !terms.mine) return null
      /** Opening the episode plays it, unless the viewer has paused it. An ended episode starts over. */
      if (ready && ended) player.currentTime = 0
      if (ready && (ended || wanted)) player.play()
      return { playback, progress }
    },
  }
}
