import type { MediaSource } from '@/client/media'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { episodeStart } from '@/rules/playback/episodeProgress'
import type { PlayGate } from '@/rules/watch/clipPlayback'
import { inUpNextWindow } from '@/rules/watch/inUpNextWindow'
import { createCastHold } from './createCastHold'
import { createEpisodeGate } from './createEpisodeGate'
import { createEpisodeSaves, type EpisodeSaves } from './createEpisodeSaves'
import type { EpisodeStore } from './createEpisodeStore'
import { createMoves } from './createMoves'
import { createRenewal } from './createRenewal'
import { durationOf, quietly, type EpisodeCourse, type EpisodeTerms } from './EpisodeCourse'

/** Between two saves along the way, however often the player tells the time. */
const TICK_SECONDS = 5

/** How far from the TV's last place the phone's player still counts as being there. */
const CAST_RETURN_TOLERANCE_SECONDS = 1.5

interface EpisodeOptions {
  player: VideoPlayer
  replace: (source: MediaSource | null) => Promise<boolean>
  store: EpisodeStore
  terms: EpisodeTerms
  /** The player plays this very episode already. */
  goesOn: boolean
}

/** How often the player tells the time, in seconds. */
const CALM = 5
const CLOSE = 0.25

/** What a slot of the screen around the player holds while the player is there. */
export interface Slot<Operation> {
  current: Operation
}

/** One player's way through one episode: when it plays, where it stands and what is saved of it. */
export function createEpisode({ player, replace, store, terms, goesOn }: EpisodeOptions) {
  const course: EpisodeCourse = {
    player,
    store,
    terms,
    playback: null,
    position: 0,
    started: false,
    moved: false,
    ended: false,
    finished: false,
    wanted: true,
    resumeAt: null,
    held: false,
    castReturn: null,
  }
  let gate: PlayGate | null = null
  let saves: EpisodeSaves | null = null
  let session: ProgressSession | null | undefined
  let lastPlayback: Playback | null = null
  /** The player has been at its place, so that place counts more than the grant's. */
  let reported = false
  let ticking = false
  let tickedAt = -Infinity
  let allowed = { focused: false, loaded: false }
  let inherited = goesOn
  const followers = new Set<string>()

  const save = (seconds?: number, throttled?: boolean) =>
    saves ? saves.save(seconds, throttled) : Promise.resolve()

  const renewal = createRenewal(course, replace)
  const moves = createMoves(course, { gate: () => gate, save })
  const castHold = createCastHold(course, { gate: () => gate, save, end })

  function end() {
    if (!course.playback) return
    course.ended = true
    course.finished = true
    course.position = course.playback.durationSeconds
    void quietly(save())
    store.set({ ended: true })
  }

  /** The gate tells the player's place, which is the viewer's only while the player shows it. */
  function onPosition(seconds: number) {
    const { held, castReturn, resumeAt } = course
    if (held || resumeAt !== null) return
    if (castReturn !== null && Math.abs(seconds - castReturn) > CAST_RETURN_TOLERANCE_SECONDS) return
    course.castReturn = null
    reported = true
    course.position = seconds
    void quietly(save(seconds, ticking))
  }

  function tick() {
    /** The clock of a player that waits goes on as well, and the TV tells the time. */
    if (course.held) return
    const now = Date.now()
    const since = now - tickedAt
    if (player.timeUpdateEventInterval < TICK_SECONDS && since >= 0 && since < TICK_SECONDS * 1000) return
    tickedAt = now
    if (player.playing) course.started = true
    ticking = true
    gate?.tick()
    ticking = false
    store.set({ upNext: inUpNextWindow(player.currentTime, durationOf(course)) })
  }

  function becomeReady() {
    if (course.resumeAt !== null) player.currentTime = course.resumeAt
    course.resumeAt = null
    gate?.enabled(true)
    gate?.ready()
    renewal.succeed()
  }

  function watchPlayer(): () => void {
    const subscriptions = [
      player.addListener('timeUpdate', tick),
      player.addListener('playingChange', ({ isPlaying }) => {
        if (!isPlaying) {
          gate?.capturePosition()
          return
        }
        /** Earphones may start it beside a TV, or while the app is away: the wish counts once it may play. */
        if (gate && !gate.active()) {
          gate.setPlaying(true)
          player.pause()
          return
        }
        course.started = true
        course.finished = false
        course.castReturn = null
      }),
      player.addListener('playToEnd', () => {
        if (gate?.active()) end()
      }),
      player.addListener('statusChange', ({ status, error }) => {
        if (status === 'readyToPlay') becomeReady()
        if (status !== 'error') return
        gate?.enabled(false)
        void renewal.fail(error?.message ?? '')
      }),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }

  function applyAllowed() {
    gate?.focus(allowed.focused)
    if (allowed.loaded) gate?.ready()
  }

  /** Stays in the screen's hands when the player has gone, and then saves its last place. */
  async function suspend(): Promise<void> {
    gate?.focus(false)
    await save()
  }

  function begin(playback: Playback, progressSync: ProgressSession | null) {
    if (progressSync !== session) course.started = false
    session = progressSync
    if (playback !== lastPlayback) {
      /** Who left at the end comes back to it, and to the way on from there. */
      const place = reported ? course.position : playback.progressSeconds
      course.position = course.ended
        ? playback.durationSeconds
        : episodeStart(place, playback.durationSeconds)
      course.resumeAt = null
      store.set({ upNext: false, renewing: false, failure: null })
    }
    lastPlayback = playback
    course.playback = playback
    void renewal.tryAgain()
  }

  return {
    player,
    renewal,
    castHold,
    moves,

    learn(news: EpisodeTerms): void {
      const { authorized, source, media } = course.terms
      course.terms = news
      if (news.authorized !== authorized || news.source !== source || news.media !== media) renewal.moveOn()
    },

    /** Plays under this grant until the answer is called. */
    open(
      playback: Playback,
      progressSync: ProgressSession | null,
      suspendSlot: Slot<() => Promise<void>> | undefined,
    ): () => void {
      begin(playback, progressSync)
      const mine = createEpisodeSaves(course, playback, progressSync)
      saves = mine
      const { focused, loaded } = allowed
      const going = inherited && { focused, ready: loaded, foreground: appActivity.isActive() }
      inherited = false
      const opened = createEpisodeGate(course, playback, onPosition, going || null)
      gate = opened
      opened.foreground(appActivity.isActive())
      castHold.apply()
      applyAllowed()
      if (suspendSlot) suspendSlot.current = suspend
      const stops = [
        watchPlayer(),
        mine.watch(),
        renewal.watch(),
        appActivity.onChange(active => {
          if (!active) void quietly(suspend())
        }),
      ]
      return () => {
        course.playback = null
        opened.dispose()
        gate = null
        stops.forEach(stop => stop())
      }
    },

    /** Whether the player may play, and whether it has its source: at its end it is not ready, and yet could go on. */
    allow(authorized: boolean, loaded: boolean): void {
      allowed = { focused: authorized && loaded, loaded }
      applyAllowed()
    },

    isActive: () => gate?.active() ?? false,
    /** Each for whom the player is followed closely has to say when that is over. */
    follow(who: 'measurement' | 'subtitles', closely: boolean): void {
      if (closely) followers.add(who)
      else followers.delete(who)
      const interval = followers.size > 0 ? CLOSE : CALM
      if (player.timeUpdateEventInterval !== interval) player.timeUpdateEventInterval = interval
    },
    /** Also while the player waits for data. */
    isPlaying: () => player.playing || (player.running && player.status === 'loading'),
    /** The viewer just asked for this episode in another way. */
    start: () => gate?.setPlaying(true),
    retrySave: () => saves?.retry(),

    /** Leaves the player to the one who goes on with the episode; false when that one has to start anew. */
    passOn(): boolean {
      if (!gate || !course.playback || course.resumeAt !== null) return false
      gate.letGo()
      saves = null
      course.playback = null
      return true
    },

    /** Where the episode stands, for whoever goes on with it elsewhere. */
    snapshot() {
      const { ended, held, position, playback } = course
      const atPlace = !held && gate?.active()
      const place = atPlace ? player.currentTime : position
      return {
        seconds: ended && playback ? playback.durationSeconds : place,
        /** Who leaves before it could begin wants to see it all the same. */
        playing: !course.terms.tv && !ended && (gate?.wanted() ?? course.wanted),
      }
    },
  }
}

export type Episode = ReturnType<typeof createEpisode>
