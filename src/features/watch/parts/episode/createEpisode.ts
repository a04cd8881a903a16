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
import { createPlaybackControls } from './createPlaybackControls'
import { createRenewal } from './createRenewal'
import { createEpisodePlayback, type EpisodeInputs } from './EpisodePlayback'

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
  inputs: EpisodeInputs
  /** The player plays this very episode already. */
  goesOn: boolean
  /** The viewer comes back to where they had paused it, or seen its end. */
  paused: boolean
}

/** One player's way through one episode: when it plays, where it stands and what is saved of it. */
export function createEpisode({ player, replace, store, inputs, goesOn, paused }: EpisodeOptions) {
  const episode = createEpisodePlayback(player, store, inputs)
  let saves: EpisodeSaves | null = null
  let ticking = false
  let tickedAt = -Infinity
  let allowed = { authorized: false, loaded: false }
  const followers = new Set<string>()

  const save = (throttled?: boolean) => saves?.saveQuietly(throttled)
  const renewal = createRenewal(episode, replace)

  function end() {
    episode.dispatch('end', episode.playback?.durationSeconds)
    /** It would start over by itself when it may play again. */
    episode.gate?.setPlaying(false)
    save()
  }

  /** The gate tells the player's place, which is the viewer's only while the player shows it. */
  function onPosition(seconds: number) {
    const phase = episode.phase()
    const isThere = Math.abs(seconds - episode.position()) <= CAST_RETURN_TOLERANCE_SECONDS
    const counts = phase === 'underway' || phase === 'reopened' || (phase === 'returning' && isThere)
    if (episode.inputs.waitsForTv || !counts) return
    episode.dispatch('play', seconds)
    save(ticking)
  }

  function tick() {
    /** The clock of a player that waits goes on as well, and the TV tells the time. */
    if (episode.inputs.waitsForTv) return
    const now = Date.now()
    if (Math.abs(now - tickedAt) < TICK_MS) return
    tickedAt = now
    ticking = true
    episode.gate?.tick()
    ticking = false
  }

  /** The first grant of an episode that plays already changes nothing of it. */
  const inherited = () => goesOn && episode.gate === null

  /** Leads the player to the viewer's place, once its source is there, and decides when it plays. */
  function openGate({ episodeId, workSlug, mediaVersionId }: Playback) {
    const { clipIntents } = episode.inputs
    const kind = episodeIntent(workSlug)
    const foreground = appActivity.isActive()
    const { authorized, loaded } = allowed

    episode.gate?.dispose()
    /** It opens playing, unless the viewer paused this very video a short while ago, here or in the mini player. */
    const wanted = inherited()
      ? player.running
      : (episode.gate?.wanted() ?? (!paused && clipIntents.read(kind, episodeId, mediaVersionId)))
    const gate = clipPlayback(player, episode.position(), onPosition, {
      /** Who comes back to an episode after its end has not asked to see it again. */
      initial: wanted && episode.phase() !== 'ended',
      allowed: () => !episode.inputs.waitsForTv,
      goesOn: inherited() ? { focused: authorized, foreground, ready: loaded } : null,
      /** To stop at the end is no pause, nor to leave it at that. */
      save: playing =>
        clipIntents.write(
          kind,
          episodeId,
          mediaVersionId,
          playing || ['ended', 'reopened'].includes(episode.phase()),
        ),
    })
    episode.gate = gate
    gate.foreground(foreground)
    gate.focus(authorized)
    if (loaded) gate.ready()
  }

  function watchPlayer(playback: Playback): () => void {
    const subscriptions = [
      player.addListener('timeUpdate', tick),
      player.addListener('playingChange', ({ isPlaying }) => {
        if (!isPlaying) episode.gate?.capturePosition()
        else if (episode.isActive()) episode.dispatch('play')
        else {
          /** Earphones may start it beside a TV, or while the app is away: the wish counts once it may play. */
          episode.gate?.setPlaying(true)
          player.pause()
        }
      }),
      player.addListener('playToEnd', () => {
        if (episode.isActive()) end()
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
    episode.gate?.focus(false)
    await saves?.save()
  }

  /** Where the viewer has been under an earlier grant counts, unless they have gone on elsewhere since. */
  function begin({ progressSeconds, durationSeconds }: Playback, progressSync: ProgressSession | undefined) {
    const start = episodeStart(progressSeconds, durationSeconds)
    const isSeen = start < progressSeconds
    if (['opened', 'reopened'].includes(episode.phase())) {
      episode.dispatch(isSeen ? 'reopen' : 'open', start)
      if (inherited()) episode.dispatch('play')
    } else if (progressSync?.isOvertaken && !episode.inputs.tv) {
      /** The next episode follows an end by itself: whoever had paused finds the beginning instead. */
      if (isSeen && episode.gate?.wanted()) episode.dispatch('end', progressSeconds)
      else episode.dispatch(isSeen ? 'reopen' : 'open', start)
    } else progressSync?.adoptResume(episode.position())
    void renewal.begin()
  }

  /** The phone stands where the TV has stopped. */
  function takeOver() {
    episode.dispatch('leaveTv')
    if (episode.phase() !== 'ended') {
      episode.gate?.retarget(episode.position())
      player.currentTime = episode.position()
    }
    episode.gate?.setPlaying(false)
  }

  return {
    player,
    renewal,
    ...createPlaybackControls(episode, save),
    isActive: episode.isActive,

    learn(news: EpisodeInputs): void {
      const { waitsForTv, tv } = episode.inputs
      episode.inputs = news
      if (waitsForTv === news.waitsForTv) return
      if (tv) takeOver()
      episode.gate?.holdChanged()
    },

    /** Plays under this grant until the answer is called. */
    open(
      playback: Playback,
      progressSync: ProgressSession | undefined,
      suspendRef: RefObject<() => Promise<void>>,
    ): () => void {
      episode.playback = playback
      begin(playback, progressSync)
      const mine = createEpisodeSaves(episode, playback, progressSync)
      saves = mine
      const stops = [watchPlayer(playback), mine.watch(), renewal.watch()]
      openGate(playback)
      suspendRef.current = suspend
      return () => {
        episode.playback = null
        episode.gate?.dispose()
        stops.forEach(stop => stop())
      }
    },

    /** Whether the player may play, and whether it has its source: at its end it is not ready, and yet could go on. */
    allow(authorized: boolean, loaded: boolean): void {
      allowed = { authorized, loaded }
      episode.gate?.focus(authorized)
      if (loaded) episode.gate?.ready()
    },

    /** For the TV that plays in the place of this player. */
    onTv: {
      start: () => episodeStart(episode.position(), episode.playback?.durationSeconds ?? 0),
      progress(seconds: number, playing: boolean): void {
        episode.dispatch(playing ? 'play' : 'wait', seconds)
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
    start: () => episode.gate?.setPlaying(true),
    retrySave: () => saves?.retry(),

    /** Leaves the player to the one who goes on with the episode. */
    passOn(): void {
      episode.gate?.letGo()
      saves = null
      episode.playback = null
    },

    /** Where the episode stands, for whoever goes on with it elsewhere. */
    snapshot() {
      const ended = episode.phase() === 'ended'
      return {
        seconds: !ended && episode.isActive() ? player.currentTime : episode.position(),
        /** Who leaves before it could begin wants to see it all the same. */
        playing: !episode.inputs.tv && !ended && (episode.gate?.wanted() ?? true),
      }
    },
  }
}

export type Episode = ReturnType<typeof createEpisode>
