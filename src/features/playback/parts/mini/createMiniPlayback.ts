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
import { hasValidSource, isRunning, type PlayingEpisode } from '../../episodeHandoff'

const CHECKPOINT_MS = 5000

export interface MiniPlaybackState {
  /** The grant that plays; null while there is none. */
  playback: Playback | null
  /** Nothing plays: after an error, which may be tried again, or because only the watch page can go on. */
  failure: 'error' | 'unavailable' | null
  /** The player stands at its place. */
  ready: boolean
  /** What the viewer sees it do. */
  play: PlayState
  /** It stands at its end; playing goes on from the start. */
  ended: boolean
  /** What has been played, from 0 to 1. */
  fraction: number
  /** Counts how often the viewer tried again; each time a new grant is asked for. */
  tries: number
}

interface MiniServices {
  ask(signal: AbortSignal): Promise<Playback>
  openProgress(viewerId: string, playback: Playback): ProgressSession
}

interface MiniPlaybackOptions {
  target: MiniPlayerTarget
  player: VideoPlayer
  /** The episode plays already. */
  passedOn: PlayingEpisode | null
}

/** Saves along the way: what is not sent yet stays in the session's journal. */
async function quietly(task: Promise<unknown> | undefined) {
  try {
    await task
  } catch {
    // The session tries again when the network is back.
  }
}

/** Plays the parked episode in the mini player and keeps its place. */
export function createMiniPlayback({ target, player, passedOn }: MiniPlaybackOptions) {
  const running = passedOn && isRunning(passedOn) ? passedOn : null
  const store = createStore<MiniPlaybackState>({
    playback: passedOn?.playback ?? null,
    failure: null,
    ready: running !== null,
    play: playStateOf(player),
    ended: running !== null && isEnd(target.seconds, running.playback),
    fraction: 0,
    tries: 0,
  })
  let grantedFor: UiLocale | null = passedOn?.locale ?? null
  let progress = passedOn?.progress
  /** Before it has played there is nothing to save. */
  let played = player.playing
  /** Whether the viewer wants it playing: only their own pause changes that. */
  let wanted = target.playing
  /** It stopped as the viewer left the app, and waits for them to go on. */
  let asleep = false
  /** Where this bar has been, for a start after an error. */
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
    void quietly(progress?.capture(place(), throttled, played))
  }

  function fail(failure: 'error' | 'unavailable') {
    if (store.get().ready) reached = place()
    change({ failure, ready: false })
  }

  function goOn() {
    if (wanted && !asleep && terms.live && !store.get().ended && !player.playing) player.play()
  }

  /** Another video starts. The episode goes on when the viewer has left that one. */
  function rest() {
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

  /** Has a new grant asked for. */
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

    /** What the app around it says: whether the video may play here, and whether its viewer is still there. */
    learn(now: { live: boolean; mine: boolean }): void {
      const begins = now.live && !terms.live
      terms = now
      if (begins && store.get().ready) goOn()
    },

    /** Asks for a grant unless the one for this language is there; the answer ends the request. */
    acquire(locale: UiLocale, { ask, openProgress }: MiniServices): () => void {
      if (grantedFor === locale) return () => {}
      grantedFor = locale
      if (store.get().ready) reached = place()
      /** A player that still runs, at its end or after an error, would play what it is given next from the start. */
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
        /** The viewer has gone on elsewhere since, as after a night. */
        if (session?.isOvertaken) reached = progressSeconds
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

    /** The player has loaded the granted video. */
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

    /** The answer is whether the viewer wants it playing. */
    toggle(): boolean {
      const { playback, ended } = store.get()
      wanted = !player.playing
      asleep = false
      if (!wanted) player.pause()
      else if (playback && !ended && !hasValidSource(playback)) retry()
      else player.play()
      return wanted
    },

    /** The viewer has left the app. Nothing goes on by itself when they come back. */
    sleep(): void {
      asleep = true
      player.pause()
      save()
    },

    /** Follows the player until the answer is called. */
    watch(now: () => number): () => void {
      let fallSilent = () => {}
      const sound = () => {
        if (!left) fallSilent = audioFocus.begin(rest)
      }
      const subscriptions = [
        player.addListener('playingChange', ({ isPlaying }) => {
          if (!isPlaying) {
            save()
            return
          }
          played = true
          /** It may have been started with earphones or a watch. */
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
      /** It may have begun before anyone listened. */
      played ||= player.playing
      if (player.playing) sound()
      const unfollow = subscribePlayState(player, play => change({ play }), store.get().play)
      onTime(player.currentTime, now())
      return () => {
        unfollow()
        subscriptions.forEach(subscription => subscription.remove())
        fallSilent()
      }
    },

    /** Closing or opening the bar begins; false when one of them has begun before. */
    leave(): boolean {
      if (left) return false
      left = true
      return true
    },
    /** The bar is gone. */
    end(): void {
      if (!left) save()
    },

    retrySaves: () => void quietly(progress?.retry()),

    /** What the watch page needs to go on without a pause, or null where it has to start anew. */
    goingOn(): Pick<PlayingEpisode, 'playback' | 'progress'> | null {
      const { playback, ready, ended, failure } = store.get()
      if (!playback || failure || !terms.mine) return null
      /** Who opens an episode wants to see it, unless they paused it; one that has ended begins again. */
      if (ready && ended) player.currentTime = 0
      if (ready && (ended || wanted)) player.play()
      return { playback, progress }
    },
  }
}
