import type { RefObject } from 'react'
import type { MediaSource } from '@/client/media'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { episodeStart } from '@/rules/playback/episodeProgress'
import { episodeMemoryKind } from '@/rules/shorts/createClipIntents'
import { clipPlayback } from '@/rules/watch/clipPlayback'
import { createEpisodeProgressSaver, type EpisodeProgressSaver } from './createEpisodeProgressSaver'
import type { EpisodeStore } from './createEpisodeStore'
import { createPlaybackControls } from './createPlaybackControls'
import { createSourceRenewal } from './createSourceRenewal'
import { createEpisodePlayback, type EpisodeInputs } from './EpisodePlayback'

/**
 * How often the player reports its position, in seconds. Subtitles and measurement need the shorter interval.
 */
const UPDATE_SECONDS = 5
const FREQUENT_UPDATE_SECONDS = 0.25

/**
 * The shortest time between two saves during playback. Slightly less than `UPDATE_SECONDS`, because timers
 * are not exact.
 */
const MIN_SAVE_INTERVAL_MS = 4900

/**
 * After playback on a TV, the phone's player seeks to the TV's last position. The seek counts as finished
 * when the player is at most this far from that position.
 */
const CAST_RETURN_TOLERANCE_SECONDS = 1.5

interface EpisodeOptions {
  player: VideoPlayer
  replace: (source: MediaSource | null) => Promise<boolean>
  store: EpisodeStore
  inputs: EpisodeInputs
  /** True when the player already plays this episode, taken over from the mini player. */
  alreadyPlaying: boolean
  paused: boolean
}

/** Controls one player for one episode: when it plays, at which position, and what is saved. */
export function createEpisodeController({
  player,
  replace,
  store,
  inputs,
  alreadyPlaying,
  paused,
}: EpisodeOptions) {
  const episode = createEpisodePlayback(player, store, inputs)
  let saver: EpisodeProgressSaver | null = null
  // True during `tick`, whose regular saves are throttled.
  let ticking = false
  let tickedAt = -Infinity
  let conditions = { authorized: false, loaded: false }
  const frequentUpdateUsers = new Set<string>()
  /** Removes the listeners that `watchPlayer` has added. */
  let stopWatching = () => {}

  const save = (throttled?: boolean) => saver?.saveQuietly(throttled)
  const renewal = createSourceRenewal(episode, replace)

  function end() {
    episode.dispatch('end', episode.playback?.durationSeconds)
    // Without this, the episode would start over as soon as the player may play again.
    episode.gate?.setPlaying(false)
    save()
  }

  /**
   * Called with the player's position. Ignores the position until playback has started. After playback on a
   * TV, ignores it until the player has reached the TV's last position.
   */
  function onPosition(seconds: number) {
    const phase = episode.phase()
    const hasArrived = Math.abs(seconds - episode.position()) <= CAST_RETURN_TOLERANCE_SECONDS
    const counts = phase === 'watching' || phase === 'reopened' || (phase === 'returning' && hasArrived)
    if (episode.inputs.waitsForTv || !counts) return
    episode.dispatch('play', seconds)
    save(ticking)
  }

  function tick() {
    // While a TV plays, the phone's player may report its position too, but only the TV's counts.
    if (episode.inputs.waitsForTv) return
    const now = Date.now()
    // `Math.abs`, because the difference is negative after the phone's clock was set back.
    if (Math.abs(now - tickedAt) < MIN_SAVE_INTERVAL_MS) return
    tickedAt = now
    ticking = true
    episode.gate?.tick()
    ticking = false
  }

  /**
   * True until the episode opens here for the first time, if the mini player has handed over its player. The
   * player then stays as it was, playing or paused.
   */
  const continuesFromMiniPlayer = () => alreadyPlaying && episode.gate === null

  /**
   * Creates the gate, which seeks to the viewer's position once the source is loaded, and decides when the
   * player plays.
   */
  function openGate({ episodeId, workSlug, mediaVersionId }: Playback) {
    const { clipIntents } = episode.inputs
    const kind = episodeMemoryKind(workSlug)
    const foreground = appActivity.isActive()
    const { authorized, loaded } = conditions

    episode.gate?.dispose()
    // An episode that was already open keeps playing or stays paused. Otherwise it starts to play, unless
    // `paused` is true or the viewer paused it shortly before, here or in the mini player.
    const shouldPlay = continuesFromMiniPlayer()
      ? player.running
      : (episode.gate?.wantsToPlay() ?? (!paused && clipIntents.read(kind, episodeId, mediaVersionId)))
    const gate = clipPlayback(player, episode.position(), onPosition, {
      // An episode that has ended is not replayed when the viewer returns to it.
      initial: shouldPlay && episode.phase() !== 'ended',
      allowed: () => !episode.inputs.waitsForTv,
      takenOver: continuesFromMiniPlayer() ? { focused: authorized, foreground, ready: loaded } : null,
      // The player also stops when an episode ends, and when the viewer leaves a finished one. Neither is
      // stored as the viewer's wish to pause.
      save: playing =>
        clipIntents.write(
          kind,
          episodeId,
          mediaVersionId,
          playing || ['ended', 'reopened'].includes(episode.phase()),
        ),
    })
    episode.gate = gate
    // `foreground` is not updated later. When the app returns, the episode gets a new grant, so `open`
    // creates a new gate.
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
          // Headphone buttons may start the player while a TV plays or the app is in the background. The
          // player is paused again. Because of `setPlaying`, it continues when the app returns.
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
        // The source that replaces the failed one starts at second 0, so a new gate has to seek to the
        // viewer's position again.
        conditions = { ...conditions, loaded: false }
        openGate(playback)
        void renewal.handleFailure(error?.message ?? '')
      }),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }

  /**
   * Pauses the player and saves its position. The watch screen may still call this after the player has
   * unmounted.
   */
  async function suspend(): Promise<void> {
    episode.gate?.focus(false)
    await saver?.save()
  }

  /**
   * Sets the position at which the episode starts, and reloads a source that has failed. An episode that has
   * already played on this page keeps its position, unless the viewer has continued on another device since.
   */
  function setStartPosition(
    { progressSeconds, durationSeconds }: Playback,
    progressSync: ProgressSession | undefined,
  ) {
    const start = episodeStart(progressSeconds, durationSeconds)
    // `episodeStart` returns 0 for a position at the end, so that the episode starts over.
    const wasFinished = start < progressSeconds
    const hasPlayedHere = !['opened', 'reopened'].includes(episode.phase())
    // While a TV plays the episode, only the TV's position counts.
    const continuedElsewhere = progressSync?.isOutdated && !episode.inputs.tv
    if (!hasPlayedHere) {
      episode.dispatch(wasFinished ? 'reopen' : 'open', start)
      if (continuesFromMiniPlayer()) episode.dispatch('play')
    } else if (continuedElsewhere) {
      // If the viewer finished the episode on the other device, a playing episode ends here too, and the next
      // one is offered. A paused episode goes back to its beginning.
      if (wasFinished && episode.gate?.wantsToPlay()) episode.dispatch('end', progressSeconds)
      else episode.dispatch(wasFinished ? 'reopen' : 'open', start)
    } else {
      progressSync?.adoptResume(episode.position())
    }
    void renewal.begin()
  }

  /** Moves the phone's player to the position where the TV stopped, and pauses it. */
  function returnFromTv() {
    episode.dispatch('leaveTv')
    if (episode.phase() !== 'ended') {
      // A player that has not played here yet first seeks to its start position, so that changes too.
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

    setInputs(next: EpisodeInputs): void {
      const { waitsForTv, tv } = episode.inputs
      episode.inputs = next
      if (waitsForTv === next.waitsForTv) return
      // A TV was playing until now.
      if (tv) returnFromTv()
      episode.gate?.holdChanged()
    },

    /** Plays the episode until the returned function is called. */
    open(
      playback: Playback,
      progressSync: ProgressSession | undefined,
      suspendRef: RefObject<() => Promise<void>>,
    ): () => void {
      episode.playback = playback
      setStartPosition(playback, progressSync)
      const newSaver = createEpisodeProgressSaver(episode, playback, progressSync)
      saver = newSaver
      stopWatching = watchPlayer(playback)
      const stops = [stopWatching, newSaver.watch(), renewal.watch()]
      openGate(playback)
      suspendRef.current = suspend
      return () => {
        episode.playback = null
        episode.gate?.dispose()
        stops.forEach(stop => stop())
      }
    },

    /**
     * Sets whether the player may play, and whether its video is loaded. `loaded` stays true at the end of
     * the video, although the player is no longer "ready" then.
     */
    allow(authorized: boolean, loaded: boolean): void {
      conditions = { authorized, loaded }
      episode.gate?.focus(authorized)
      if (loaded) episode.gate?.ready()
    },

    /** Callbacks for the TV that plays instead of this player. */
    onTv: {
      start: () => episodeStart(episode.position(), episode.playback?.durationSeconds ?? 0),
      progress(seconds: number, playing: boolean): void {
        episode.dispatch(playing ? 'play' : 'wait', seconds)
        save(true) // throttled
      },
      end,
    },

    /** Makes the player report its position more often while at least one caller needs that. */
    setFrequentUpdates(who: 'measurement' | 'subtitles', needed: boolean): void {
      if (needed) frequentUpdateUsers.add(who)
      else frequentUpdateUsers.delete(who)
      const interval = frequentUpdateUsers.size > 0 ? FREQUENT_UPDATE_SECONDS : UPDATE_SECONDS
      if (player.timeUpdateEventInterval !== interval) player.timeUpdateEventInterval = interval
    },
    /** Plays the episode after an age verification. */
    start: () => episode.gate?.setPlaying(true),
    retrySave: () => saver?.retry(),

    /** Hands the running player over to the mini player, which controls it from now on. */
    handOver(): void {
      // Otherwise a player that was buffering would be paused here as soon as it plays on.
      stopWatching()
      episode.gate?.release()
      saver = null
      episode.playback = null
    },

    /** Returns the position and play state with which the mini player continues. */
    snapshot() {
      const ended = episode.phase() === 'ended'
      return {
        seconds: !ended && episode.isActive() ? player.currentTime : episode.position(),
        /** If the viewer leaves before the episode could start, it counts as playing. */
        playing: !episode.inputs.tv && !ended && (episode.gate?.wantsToPlay() ?? true),
      }
    },
  }
}

export type EpisodeController = ReturnType<typeof createEpisodeController>
