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
    undefined,
    handedOverEpisode?.managed,
  )
  const [miniPlayback] = useState(() => createMiniPlayback({ target, player, handedOverEpisode }))
  const state = useSyncExternalStore(miniPlayback.subscribe, miniPlayback.read, miniPlayback.read)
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
  useEffect(() => (isSameViewer ? acquire(locale, tries) : undefined), [isSameViewer, locale, tries])

  const handleReady = useEffectEvent((_grant: Playback | null) => miniPlayback.becomeReady())
  const grant = state.playback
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

  /**
   * Makes the player report its position every second. This is repeated when the bar appears, because the
   * watch page changes the interval when it unmounts.
   */
  useEffect(() => {
    if (live) reportEachSecond(player)
  }, [player, live])

  useEffect(() => {
    if (isSameViewer) return
    player.pause()
    miniPlayer.close()
  }, [player, isSameViewer])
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
      /**
       * Stores whether the viewer has paused the episode, so that the watch page opens it in the same state.
       */
      const { workSlug, mediaVersionId } = target
      clipIntents.write(episodeMemoryKind(workSlug), episodeId, mediaVersionId, miniPlayback.toggle())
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
