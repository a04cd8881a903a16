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
  const [handedOverEpisode] = useState(props.handedOverEpisode ?? null)
  const resolvedMedia = useMediaSource(source?.url, source?.kind)
  // Until the source has been resolved, a player from the mini player keeps its current one.
  const media = resolvedMedia ?? handedOverMedia(handedOverEpisode, source)
  const { managed, player, replace, ready, initialized, error } = useManagedVideoPlayer(
    media,
    undefined, // a new player needs no set-up
    handedOverEpisode?.managed,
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
      alreadyPlaying: handedOverEpisode !== null && hasLoadedVideo(handedOverEpisode),
      paused: props.paused ?? false,
    }),
  )
  const subtitles = useEpisodeSubtitles(
    playback,
    player,
    shown => episode.setFrequentUpdates('subtitles', shown),
    episode.onJump,
  )
  const playable = source !== null && ['FREE', 'ENTITLED'].includes(access.state)
  const castable = playable && source.kind === 'MUX'
  const tv = useEpisodeCast({
    playback,
    viewerId,
    // Unlike `authorized`, this stays true while the phone is locked, because a TV then keeps playing.
    castable,
    ready: subtitles.ready,
    subtitleLanguage: subtitles.activeLanguage,
    start: episode.onTv.start,
    onProgress: episode.onTv.progress,
    onEnded: episode.onTv.end,
  })
  const { casting } = tv
  // The player waits until the app knows whether a TV plays the episode. An episode that already plays on the
  // phone keeps playing meanwhile.
  const waitsForTv = handedOverEpisode ? casting : tv.holdLocal

  const trouble = casting ? null : state.trouble

  // Runs as a layout effect, so that the player is already at the TV's last position when the controls read
  // the time.
  useLayoutEffect(() => episode.setInputs({ ...inputs, waitsForTv, tv: casting ? tv : null }))
  // This effect has to stay above the one that calls `episode.open`, which uses these values.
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
    handOver() {
      // Without a video that plays here, the mini player has to load the episode itself.
      if (!media || !source || trouble || casting) return
      episode.handOver()
      const currentPlayback = { ...playback, source }
      episodeHandoff.give({
        managed,
        media,
        playback: currentPlayback,
        progress: progressSync,
        viewerId,
        locale,
      })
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
    sourceReady: ready && !waitsForTv,
  })

  // Measures the time until the first picture. The measurement is cancelled if the player needs a new source.
  const [firstStartup] = useState(startup)
  useEffect(() => {
    if (state.renewed) firstStartup.cancel()
    if (media) firstStartup.mark('source')
    if (ready) firstStartup.mark('ready')
  }, [firstStartup, state.renewed, media, ready])
  return {
    episode,
    state,
    tv,
    castable,
    trouble,
    subtitles,
    handleFirstFrame() {
      firstStartup.mark('frame')
      onFirstFrame()
    },
  }
}
