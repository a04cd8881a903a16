import { useEffect, useEffectEvent, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { requestPlayback } from '@/client/requestPlayback'
import { useMediaSource } from '@/client/useMediaSource'
import { progressRuntime, useVorda } from '@/client/useVorda'
import type { Playback } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import { useUpdateDialogOpen } from '@/features/support/useUpdateDialogOpen'
import { useManagedVideoPlayer } from '@/features/watch/useManagedVideoPlayer'
import { appActivity } from '@/platform/appActivity'
import { headphones } from '@/platform/headphones'
import { network } from '@/platform/network'
import type { VideoPlayer } from '@/platform/video'
import { miniPlayer, type MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { episodeMemoryKind } from '@/rules/shorts/createClipIntents'
import { episodeHandoff, handedOverMedia } from '../../episodeHandoff'
import { createMiniPlayback } from './createMiniPlayback'

const reportEachSecond = (player: VideoPlayer) => void (player.timeUpdateEventInterval = 1)

/**
 * Returns the mini player's video player. This is the watch page's player if it can continue, otherwise a new
 * one.
 */
export function useMiniPlayback(target: MiniPlayerTarget, live: boolean) {
  const { viewer, locale, clipIntents } = useVorda()
  const viewerId = viewer?.id ?? null
  const isSameViewer = viewerId === target.viewerId
  const [handedOverEpisode] = useState(() => episodeHandoff.findOrDiscard(target.episodeId, viewerId, locale))
  const [source, setSource] = useState(handedOverEpisode?.playback.source ?? null)
  const resolvedMedia = useMediaSource(source?.url, source?.kind)
  const media = resolvedMedia ?? handedOverMedia(handedOverEpisode, source)
  const { managed, player, ready, error } = useManagedVideoPlayer(
    media,
    undefined, // a new player needs no setup
    handedOverEpisode?.managed,
  )
  const [miniPlayback] = useState(() => createMiniPlayback({ target, player, handedOverEpisode }))
  const state = useSyncExternalStore(miniPlayback.subscribe, miniPlayback.read, miniPlayback.read)
  // `source` is state because the player above needs it before `state` can be read.
  const grantedSource = state.playback?.source ?? null
  if (grantedSource !== source) setSource(grantedSource)

  useLayoutEffect(() => miniPlayback.update({ live, isSameViewer }))
  useEffect(() => miniPlayback.watch(Date.now), [miniPlayback])

  const { episodeId } = target
  const acquire = useEffectEvent((language: UiLocale, _try: number) =>
    miniPlayback.requestGrant(language, {
      ask: signal => requestPlayback(episodeId, { viewerId, locale: language, signal }),
      openProgress: progressRuntime.open,
    }),
  )
  const { tries } = state
  // `tries` is a dependency so that each retry requests the episode again.
  useEffect(() => (isSameViewer ? acquire(locale, tries) : undefined), [isSameViewer, locale, tries])

  const handleReady = useEffectEvent((_grant: Playback | null) => miniPlayback.becomeReady())
  const grant = state.playback
  // `grant` is a dependency because `becomeReady` has to run for each new grant.
  useEffect(() => {
    if (ready) handleReady(grant)
  }, [ready, grant])
  useEffect(() => {
    if (error) miniPlayback.fail()
  }, [miniPlayback, error])
  const updateDialogOpen = useUpdateDialogOpen()
  useEffect(() => {
    if (updateDialogOpen) miniPlayback.sleep()
  }, [miniPlayback, updateDialogOpen])

  // Makes the player report its position every second. This is repeated when the bar appears, because the
  // watch page changes the interval when it unmounts.
  useEffect(() => {
    if (live) reportEachSecond(player)
  }, [player, live])

  useEffect(() => {
    if (isSameViewer) return
    player.pause()
    miniPlayer.close()
  }, [player, isSameViewer])
  // Calls `end` when the bar unmounts.
  useEffect(() => miniPlayback.end, [miniPlayback])

  useEffect(() => {
    const stops = [
      appActivity.onChange(active => {
        if (!active) miniPlayback.sleep()
      }),
      headphones.onPause(miniPlayback.sleep),
      network.onReconnect(miniPlayback.retrySaves),
    ]
    return () => stops.forEach(stop => stop())
  }, [miniPlayback])

  return {
    player,
    state,
    /**
     * True when the watch page's player continues. The bar then shows the video at once instead of fading it
     * in.
     */
    seamless: handedOverEpisode !== null,
    toggle() {
      const wantsToPlay = miniPlayback.toggle()
      const { workSlug, mediaVersionId } = target
      // Makes the watch page open the episode playing or paused, as the viewer left it.
      clipIntents.write(episodeMemoryKind(workSlug), episodeId, mediaVersionId, wantsToPlay)
    },
    retry: miniPlayback.retry,
    leave: miniPlayback.leave,
    stop() {
      player.pause()
      miniPlayback.save()
    },
    /** Hands the episode over to the watch page, and returns its position. */
    handOver(): { seconds: number; mediaVersionId: string | null } {
      const seconds = miniPlayback.currentSeconds()
      miniPlayback.save()
      const handover = miniPlayback.prepareHandover()
      if (handover && media) episodeHandoff.give({ ...handover, managed, media, viewerId, locale })
      else player.pause()
      return { seconds, mediaVersionId: (state.playback ?? target).mediaVersionId }
    },
  }
}
