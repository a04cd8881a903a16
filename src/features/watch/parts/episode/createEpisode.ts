import type { MediaSource } from '@/client/media'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { episodeStart } from '@/rules/playback/episodeProgress'
import type { PlayGate, PlayGateOptions } from '@/rules/watch/clipPlayback'
import { createCastHold } from './createCastHold'
import { createEpisodeGate } from './createEpisodeGate'
import { createEpisodeSaves, type EpisodeSaves } from './createEpisodeSaves'
import type { EpisodeStore } from './createEpisodeStore'
import { createMoves } from './createMoves'
import { createRenewal } from './createRenewal'
import { createCourse, quietly, type EpisodeTerms } from './EpisodeCourse'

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
  const course = createCourse(player, store, terms)
  let gate: PlayGate | null = null
  let saves: EpisodeSaves | null = null
  let ticking = false
  let tickedAt = -Infinity
  let allowed = { focused: false, loaded: false }
  let inherited = goesOn
  const followers = new Set<string>()

  const save = async (throttled?: boolean) => saves?.save(throttled)
  const renewal = createRenewal(course, replace)
  const moves = createMoves(course, { gate: () => gate, save })
  const castHold = createCastHold(course, { gate: () => gate, save, end })

  function end() {
    if (!course.playback) return
    course.happens('ends', course.playback.durationSeconds)
    /** It would start over by itself when it may play again. */
    gate?.setPlaying(false)
    void quietly(save())
  }

  /** The gate tells the player's place, which is the viewer's only while the player shows it. */
  function onPosition(seconds: number) {
    const phase = course.phase()
    const isThere = Math.abs(seconds - course.position()) <= CAST_RETURN_TOLERANCE_SECONDS
    const counts = phase === 'underway' || phase === 'reopened' || (phase === 'returning' && isThere)
    if (course.terms.held || !counts) return
    course.happens('plays', seconds)
    void quietly(save(ticking))
  }

  function tick() {
    /** The clock of a player that waits goes on as well, and the TV tells the time. */
    if (course.terms.held) return
    const now = Date.now()
    const since = now - tickedAt
    if (player.timeUpdateEventInterval < TICK_SECONDS && since >= 0 && since < TICK_SECONDS * 1000) return
    tickedAt = now
    ticking = true
    gate?.tick()
    ticking = false
  }

  /** Leads the player to the viewer's place, once its source is there, and decides when it plays. */
  function openGate(playback: Playback, going: PlayGateOptions['goesOn'] = null) {
    gate?.dispose()
    gate = createEpisodeGate({ course, playback, before: gate, onPosition, goesOn: going })
    gate.foreground(appActivity.isActive())
    gate.focus(allowed.focused)
  }

  function watchPlayer(playback: Playback): () => void {
    const subscriptions = [
      player.addListener('timeUpdate', tick),
      player.addListener('playingChange', ({ isPlaying }) => {
        if (!isPlaying) gate?.capturePosition()
        else if (gate?.active()) course.happens('plays')
        else {
          /** Earphones may start it beside a TV, or while the app is away: the wish counts once it may play. */
          gate?.setPlaying(true)
          player.pause()
        }
      }),
      player.addListener('playToEnd', () => {
        if (gate?.active()) end()
      }),
      player.addListener('statusChange', ({ status, error }) => {
        if (status === 'readyToPlay') {
          gate?.ready()
          renewal.succeed()
        }
        if (status !== 'error') return
        /** What it loads next begins at its start. */
        openGate(playback)
        void renewal.handleFailure(error?.message ?? '')
      }),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }

  /** Stays in the screen's hands when the player has gone, and then saves its last place. */
  async function suspend(): Promise<void> {
    gate?.focus(false)
    await save()
  }

  /** Where the viewer has been under an earlier grant counts more than what the service knows. */
  function begin({ progressSeconds, durationSeconds }: Playback, progressSync: ProgressSession | null) {
    if (['opened', 'reopened'].includes(course.phase())) {
      const start = episodeStart(progressSeconds, durationSeconds)
      course.happens(start < progressSeconds ? 'reopens' : 'opens', start)
      if (inherited) course.happens('plays')
    } else progressSync?.adoptResume(course.position())
    void renewal.begin()
  }

  return {
    player,
    renewal,
    castHold,
    moves,

    learn(news: EpisodeTerms): void {
      const { held, tv } = course.terms
      course.terms = news
      if (held !== news.held) castHold.change(held && tv !== null)
    },

    /** Plays under this grant until the answer is called. */
    open(
      playback: Playback,
      progressSync: ProgressSession | null,
      suspendSlot: Slot<() => Promise<void>> | undefined,
    ): () => void {
      course.playback = playback
      begin(playback, progressSync)
      const mine = createEpisodeSaves(course, playback, progressSync)
      saves = mine
      const { focused, loaded } = allowed
      openGate(playback, inherited ? { focused, ready: loaded, foreground: appActivity.isActive() } : null)
      inherited = false
      const stops = [
        watchPlayer(playback),
        mine.watch(),
        renewal.watch(),
        appActivity.onChange(active => {
          if (!active) void quietly(suspend())
        }),
      ]
      if (loaded) gate?.ready()
      if (suspendSlot) suspendSlot.current = suspend
      return () => {
        course.playback = null
        gate?.dispose()
        stops.forEach(stop => stop())
      }
    },

    /** Whether the player may play, and whether it has its source: at its end it is not ready, and yet could go on. */
    allow(authorized: boolean, loaded: boolean): void {
      allowed = { focused: authorized && loaded, loaded }
      gate?.focus(allowed.focused)
      if (loaded) gate?.ready()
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

    /** Leaves the player to the one who goes on with the episode. */
    passOn(): void {
      gate?.letGo()
      saves = null
      course.playback = null
    },

    /** Where the episode stands, for whoever goes on with it elsewhere. */
    snapshot() {
      const ended = course.phase() === 'ended'
      return {
        seconds: !ended && gate?.active() ? player.currentTime : course.position(),
        /** Who leaves before it could begin wants to see it all the same. */
        playing: !course.terms.tv && !ended && (gate?.wanted() ?? true),
      }
    },
  }
}

export type Episode = ReturnType<typeof createEpisode>
