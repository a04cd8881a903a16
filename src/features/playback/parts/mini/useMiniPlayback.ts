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
  const mine = viewerId === target.viewerId
  const [passedOn] = useState(() => episodeHandoff.find(target.episodeId, viewerId, locale))
  const [source, setSource] = useState(passedOn?.playback.source ?? null)
  const found = useMediaSource(source?.url, source?.kind)
  const media = found ?? handedOverMedia(passedOn, source)
  const { managed, player, ready, error } = useManagedVideoPlayer(media, undefined, passedOn?.managed)
  const [playback] = useState(() => createMiniPlayback({ target, player, passedOn }))
  const state = useSyncExternalStore(playback.subscribe, playback.read, playback.read)
  const granted = state.playback?.source ?? null
  if (granted !== source) setSource(granted)

  useLayoutEffect(() => playback.update({ live, mine }))
  useEffect(() => playback.watch(Date.now), [playback])

  const { episodeId } = target
  const acquire = useEffectEvent((language: UiLocale, _try: number) =>
    playback.requestGrant(language, {
      ask: signal => requestPlayback(episodeId, { viewerId, locale: language, signal }),
      openProgress: progressRuntime.open,
    }),
  )
  const { tries } = state
  useEffect(() => (mine ? acquire(locale, tries) : undefined), [mine, locale, tries])

  const start = useEffectEvent((_grant: Playback | null) => playback.becomeReady())
  const grant = state.playback
  useEffect(() => {
    if (ready) start(grant)
  }, [ready, grant])
  useEffect(() => {
    if (error) playback.fail()
  }, [playback, error])
  const updateAsked = useUpdateDialogOpen()
  useEffect(() => {
    if (updateAsked) playback.sleep()
  }, [playback, updateAsked])

  /**
   * Makes the player report its position every second. This is repeated when the bar appears, because the
   * watch page changes the interval when it unmounts.
   */
  useEffect(() => {
    if (live) reportEachSecond(player)
  }, [player, live])

  useEffect(() => {
    if (mine) return
    player.pause()
    miniPlayer.close()
  }, [player, mine])
  useEffect(() => playback.end, [playback])

  useEffect(() => {
    const stops = [
      appActivity.onChange(active => {
        if (!active) playback.sleep()
      }),
      headphones.onPause(playback.sleep),
      network.onReconnect(playback.retrySaves),
    ]
    return () => stops.forEach(stop => stop())
  }, [playback])

  return {
    player,
    state,
    /**
     * True when the watch page's player continues. The bar then shows the video at once instead of fading it
     * in.
     */
    seamless: passedOn !== null,
    toggle() {
      /**
       * Stores whether the viewer has paused the episode, so that the watch page opens it in the same state.
       */
      const { workSlug, mediaVersionId } = target
      clipIntents.write(episodeMemoryKind(workSlug), episodeId, mediaVersionId, playback.toggle())
    },
    retry: playback.retry,
    leave: playback.leave,
    stop() {
      player.pause()
      playback.save()
    },
    /** Hands the episode over to the watch page, and returns its position. */
    handOver(): { seconds: number; mediaVersionId: string | null } {
      const seconds = playback.place()
      playback.save()
      const running = playback.prepareHandover()
      if (running && media) episodeHandoff.give({ ...running, managed, media, viewerId, locale })
      else player.pause()
      return { seconds, mediaVersionId: (state.playback ?? target).mediaVersionId }
    },
  }
}
