import type { RefObject } from 'react'
import type { MediaSource } from '@/client/media'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { episodeStart } from '@/rules/playback/episodeProgress'
import { episodeIntent } from '@/rules/shorts/createClipIntents'
import { clipPlayback } from '@/rules/watch/clipPlayback'
import { createEpisodeSaves, type EpisodeSaves } from './createEpisodeSaves'
import type { EpisodeStore } from './createEpisodeStore'
import { createMoves } from './createMoves'
import { createRenewal } from './createRenewal'
import { createCourse, type EpisodeTerms } from './EpisodeCourse'

/** How often the player tells the time, in seconds. */
const CALM = 5
const CLOSE = 0.25

/** Between two saves along the way, however often the player tells the time. No clock is exact. */
const TICK_MS = 4900

/** How far from the TV's last place the phone's player still counts as being there. */
const CAST_RETURN_TOLERANCE_SECONDS = 1.5

interface EpisodeOptions {
  player: VideoPlayer
  replace: (source: MediaSource | null) => Promise<boolean>
  store: EpisodeStore
  terms: EpisodeTerms
  /** The player plays this very episode already. */
  goesOn: boolean
  /** The viewer comes back to where they had paused it, or seen its end. */
  paused: boolean
}

/** One player's way through one episode: when it plays, where it stands and what is saved of it. */
export function createEpisode({ player, replace, store, terms, goesOn, paused }: EpisodeOptions) {
  const course = createCourse(player, store, terms)
  let saves: EpisodeSaves | null = null
  let ticking = false
  let tickedAt = -Infinity
  let allowed = { authorized: false, loaded: false }
  const followers = new Set<string>()

  const save = (throttled?: boolean) => saves?.saveQuietly(throttled)
  const renewal = createRenewal(course, replace)

  function end() {
    course.happens('ends', course.playback?.durationSeconds)
    /** It would start over by itself when it may play again. */
    course.gate?.setPlaying(false)
    save()
  }

  /** The gate tells the player's place, which is the viewer's only while the player shows it. */
  function onPosition(seconds: number) {
    const phase = course.phase()
    const isThere = Math.abs(seconds - course.position()) <= CAST_RETURN_TOLERANCE_SECONDS
    const counts = phase === 'underway' || phase === 'reopened' || (phase === 'returning' && isThere)
    if (course.terms.held || !counts) return
    course.happens('plays', seconds)
    save(ticking)
  }

  function tick() {
    /** The clock of a player that waits goes on as well, and the TV tells the time. */
    if (course.terms.held) return
    const now = Date.now()
    if (Math.abs(now - tickedAt) < TICK_MS) return
    tickedAt = now
    ticking = true
    course.gate?.tick()
    ticking = false
  }

  /** The first grant of an episode that plays already changes nothing of it. */
  const inherited = () => goesOn && course.gate === null

  /** Leads the player to the viewer's place, once its source is there, and decides when it plays. */
  function openGate({ episodeId, workSlug, mediaVersionId }: Playback) {
    const { clipIntents } = course.terms
    const kind = episodeIntent(workSlug)
    const foreground = appActivity.isActive()
    const { authorized, loaded } = allowed

    course.gate?.dispose()
    /** It opens playing, unless the viewer paused this very video a short while ago, here or in the mini player. */
    const wanted = inherited()
      ? player.running
      : (course.gate?.wanted() ?? (!paused && clipIntents.read(kind, episodeId, mediaVersionId)))
    const gate = clipPlayback(player, course.position(), onPosition, {
      /** Who comes back to an episode after its end has not asked to see it again. */
      initial: wanted && course.phase() !== 'ended',
      allowed: () => !course.terms.held,
      goesOn: inherited() ? { focused: authorized, foreground, ready: loaded } : null,
      /** To stop at the end is no pause, nor to leave it at that. */
      save: playing =>
        clipIntents.write(
          kind,
          episodeId,
          mediaVersionId,
          playing || ['ended', 'reopened'].includes(course.phase()),
        ),
    })
    course.gate = gate
    gate.foreground(foreground)
    gate.focus(authorized)
    if (loaded) gate.ready()
  }

  function watchPlayer(playback: Playback): () => void {
    const subscriptions = [
      player.addListener('timeUpdate', tick),
      player.addListener('playingChange', ({ isPlaying }) => {
        if (!isPlaying) course.gate?.capturePosition()
        else if (course.isActive()) course.happens('plays')
        else {
          /** Earphones may start it beside a TV, or while the app is away: the wish counts once it may play. */
          course.gate?.setPlaying(true)
          player.pause()
        }
      }),
      player.addListener('playToEnd', () => {
        if (course.isActive()) end()
      }),
      player.addListener('statusChange', ({ status, error }) => {
        if (status === 'readyToPlay') renewal.succeed()
        if (status !== 'error') return
        /** What it loads next begins at its start. */
        allowed = { ...allowed, loaded: false }
        openGate(playback)
        void renewal.handleFailure(error?.message ?? '')
      }),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }

  /** Stays in the screen's hands when the player has gone, and then saves its last place. */
  async function suspend(): Promise<void> {
    course.gate?.focus(false)
    await saves?.save()
  }

  /** Where the viewer has been under an earlier grant counts, unless they have gone on elsewhere since. */
  function begin({ progressSeconds, durationSeconds }: Playback, progressSync: ProgressSession | undefined) {
    const start = episodeStart(progressSeconds, durationSeconds)
    const isSeen = start < progressSeconds
    if (['opened', 'reopened'].includes(course.phase())) {
      course.happens(isSeen ? 'reopens' : 'opens', start)
      if (inherited()) course.happens('plays')
    } else if (progressSync?.isOvertaken && !course.terms.tv) {
      /** The next episode follows an end by itself: whoever had paused finds the beginning instead. */
      if (isSeen && course.gate?.wanted()) course.happens('ends', progressSeconds)
      else course.happens(isSeen ? 'reopens' : 'opens', start)
    } else progressSync?.adoptResume(course.position())
    void renewal.begin()
  }

  /** The phone stands where the TV has stopped. */
  function takeOver() {
    course.happens('leavesTv')
    if (course.phase() !== 'ended') {
      course.gate?.retarget(course.position())
      player.currentTime = course.position()
    }
    course.gate?.setPlaying(false)
  }

  return {
    player,
    renewal,
    ...createMoves(course, save),
    isActive: course.isActive,

    learn(news: EpisodeTerms): void {
      const { held, tv } = course.terms
      course.terms = news
      if (held === news.held) return
      if (tv) takeOver()
      course.gate?.holdChanged()
    },

    /** Plays under this grant until the answer is called. */
    open(
      playback: Playback,
      progressSync: ProgressSession | undefined,
      suspendRef: RefObject<() => Promise<void>>,
    ): () => void {
      course.playback = playback
      begin(playback, progressSync)
      const mine = createEpisodeSaves(course, playback, progressSync)
      saves = mine
      const stops = [watchPlayer(playback), mine.watch(), renewal.watch()]
      openGate(playback)
      suspendRef.current = suspend
      return () => {
        course.playback = null
        course.gate?.dispose()
        stops.forEach(stop => stop())
      }
    },

    /** Whether the player may play, and whether it has its source: at its end it is not ready, and yet could go on. */
    allow(authorized: boolean, loaded: boolean): void {
      allowed = { authorized, loaded }
      course.gate?.focus(authorized)
      if (loaded) course.gate?.ready()
    },

    /** For the TV that plays in the place of this player. */
    onTv: {
      start: () => episodeStart(course.position(), course.playback?.durationSeconds ?? 0),
      progress(seconds: number, playing: boolean): void {
        course.happens(playing ? 'plays' : 'waits', seconds)
        save(true)
      },
      end,
    },

    /** Each for whom the player is followed closely has to say when that is over. */
    follow(who: 'measurement' | 'subtitles', closely: boolean): void {
      if (closely) followers.add(who)
      else followers.delete(who)
      const interval = followers.size > 0 ? CLOSE : CALM
      if (player.timeUpdateEventInterval !== interval) player.timeUpdateEventInterval = interval
    },
    /** The viewer just asked for this episode in another way. */
    start: () => course.gate?.setPlaying(true),
    retrySave: () => saves?.retry(),

    /** Leaves the player to the one who goes on with the episode. */
    passOn(): void {
      course.gate?.letGo()
      saves = null
      course.playback = null
    },

    /** Where the episode stands, for whoever goes on with it elsewhere. */
    snapshot() {
      const ended = course.phase() === 'ended'
      return {
        seconds: !ended && course.isActive() ? player.currentTime : course.position(),
        /** Who leaves before it could begin wants to see it all the same. */
        playing: !course.terms.tv && !ended && (course.gate?.wanted() ?? true),
      }
    },
  }
}

export type Episode = ReturnType<typeof createEpisode>
