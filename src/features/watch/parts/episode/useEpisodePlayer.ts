import { useEffect, useImperativeHandle, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { useMediaSource } from '@/client/useMediaSource'
import { useVorda } from '@/client/useVorda'
import { episodeHandoff, hasLoadedVideo, handedOverMedia } from '@/features/playback/episodeHandoff'
import { useEpisodeCast } from '@/features/playback/useEpisodeCast'
import { useEpisodeSubtitles } from '@/features/playback/useEpisodeSubtitles'
import { useManagedVideoPlayer } from '../../useManagedVideoPlayer'
import { useViewAfterPlay } from '../../useViewAfterPlay'
import { createEpisodeController } from './createEpisodeController'
import { createEpisodeStore } from './createEpisodeStore'
import type { EpisodeInputs } from './EpisodePlayback'
import type { EpisodePlayerProps } from './EpisodePlayerProps'
import { usePlayAfterAgeVerification } from './usePlayAfterAgeVerification'
import { measurePlayback } from './measurePlayback'

/** Creates the player of one episode, with its subtitles, TV playback and measurement. */
export function useEpisodePlayer(props: EpisodePlayerProps) {
  const { playback, startup, progressSync, authorized, workId, contentType } = props
  const { suspendRef, handleRef, onFirstFrame, onPosition, onRenew } = props
  const { episodeId, durationSeconds, access } = playback
  const { viewer, locale, clipIntents } = useVorda()
  const viewerId = viewer?.id ?? null

  const [store] = useState(createEpisodeStore)
  const state = useSyncExternalStore(store.subscribe, store.read, store.read)
  const source = state.renewed?.playback === playback ? state.renewed.source : playback.source
  const [passedOn] = useState(props.passedOn ?? null)
  const found = useMediaSource(source?.url, source?.kind)
  const media = found ?? handedOverMedia(passedOn, source)
  const { managed, player, replace, ready, initialized, error } = useManagedVideoPlayer(
    media,
    undefined,
    passedOn?.managed,
  )

  const inputs: EpisodeInputs = {
    authorized,
    viewerId,
    locale,
    clipIntents,
    source,
    media,
    waitsForTv: false,
    tv: null,
    onPosition,
    onRenew,
  }
  const [episode] = useState(() =>
    createEpisodeController({
      player,
      replace,
      store,
      inputs,
      alreadyPlaying: passedOn !== null && hasLoadedVideo(passedOn),
      paused: props.paused ?? false,
    }),
  )
  const subtitles = useEpisodeSubtitles(
    playback,
    player,
    shown => episode.follow('subtitles', shown),
    episode.onJump,
  )
  const playable = source !== null && ['FREE', 'ENTITLED'].includes(access.state)
  const castable = playable && source.kind === 'MUX'
  const tv = useEpisodeCast({
    playback,
    viewerId,
    /** Unlike `authorized`, this stays true while the phone is locked, because a TV then keeps playing. */
    castable,
    ready: subtitles.ready,
    subtitleLanguage: subtitles.activeLanguage,
    start: episode.onTv.start,
    onProgress: episode.onTv.progress,
    onEnded: episode.onTv.end,
  })
  const { casting } = tv
  /**
   * The player waits until the app knows whether a TV plays the episode. An episode that already plays on the
   * phone keeps playing meanwhile.
   */
  const holdLocal = passedOn ? casting : tv.holdLocal

  const trouble = casting ? null : state.trouble

  /**
   * Runs as a layout effect, so that the player is already at the TV's last position when the controls read
   * the time.
   */
  useLayoutEffect(() => episode.learn({ ...inputs, waitsForTv: holdLocal, tv: casting ? tv : null }))
  /** This effect has to stay above the one that calls `episode.open`, which uses these values. */
  useEffect(() => episode.allow(authorized, initialized), [episode, authorized, initialized])
  useEffect(
    () => episode.open(playback, progressSync, suspendRef),
    [episode, playback, progressSync, suspendRef],
  )
  const { renewal } = episode
  useEffect(() => {
    if (error) void renewal.handleFailure(String(error))
  }, [renewal, error])
  useImperativeHandle(handleRef, () => ({
    snapshot: episode.snapshot,
    passOn() {
      if (!media || !source || trouble || casting) return
      episode.passOn()
      const now = { ...playback, source }
      episodeHandoff.give({ managed, media, playback: now, progress: progressSync, viewerId, locale })
    },
  }))

  useEffect(() => {
    if (!workId) return
    const video = { workId, contentId: episodeId, contentType, episodeId, maxSampleGapSeconds: 1 }
    return measurePlayback(episode, video, durationSeconds)
  }, [episode, workId, contentType, episodeId, durationSeconds])

  useViewAfterPlay(player, 'EPISODE', episodeId, viewerId)
  usePlayAfterAgeVerification({
    playback: episode,
    target: { kind: 'episode', id: episodeId },
    authorized: authorized && playable,
    sourceReady: ready && !holdLocal,
  })

  /**
   * Measures the time until the first picture. The measurement is cancelled if the player needs a new source.
   */
  const [start] = useState(startup)
  useEffect(() => {
    if (state.renewed) start.cancel()
    if (media) start.mark('source')
    if (ready) start.mark('ready')
  }, [start, state.renewed, media, ready])
  return {
    episode,
    state,
    tv,
    castable,
    trouble,
    subtitles,
    handleFirstFrame() {
      start.mark('frame')
      onFirstFrame()
    },
  }
}
