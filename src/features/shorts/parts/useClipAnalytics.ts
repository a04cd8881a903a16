import { useEffect, useEffectEvent, useRef } from 'react'
import type { ClipFeedItem } from '@/contract/catalog'
import { mmp, mmpPlayback, type PlaybackObserver } from '@/features/attribution/mmp'
import type { VideoPlayer } from '@/platform/video'

/** Reports the playback of the short on screen to the measurement service, if the viewer allows it. */
export function useClipAnalytics(
  item: ClipFeedItem | null,
  playing: boolean,
  player: VideoPlayer | null,
): void {
  const observer = useRef<PlaybackObserver>(null)
  const { id, kind, episodeId, work } = item ?? {}
  const workId = work?.id
  useEffect(() => {
    if (!id || !workId) return
    const newObserver = mmpPlayback({
      workId,
      contentId: id,
      contentType: kind === 'TRAILER' ? 'trailer' : 'short',
      ...(episodeId && { episodeId }),
    })
    observer.current = newObserver
    return () => {
      newObserver.reset()
      observer.current = null
    }
  }, [id, workId, kind, episodeId])

  const sample = useEffectEvent((sampledPlayer: VideoPlayer | null, { ended = false } = {}) => {
    if (!mmp.canTrack('playback_started')) return observer.current?.reset()
    const visible = sampledPlayer !== null && playing
    observer.current?.update({
      positionSeconds: sampledPlayer?.currentTime ?? 0,
      durationSeconds:
        sampledPlayer && sampledPlayer.duration > 0 ? sampledPlayer.duration : (item?.durationSeconds ?? 0),
      playing: visible && sampledPlayer.playing,
      playbackRate: sampledPlayer?.playbackRate ?? 1,
      visible,
      buffering: sampledPlayer?.status !== 'readyToPlay',
      ended,
      seeking: false,
    })
  })
  // Reports at once that another short is shown, or that playback was paused or resumed. The arguments are
  // unused, but the effect has to run when they change.
  const sampleChange = useEffectEvent((_id: string | undefined, _playing: boolean) => sample(player))
  useEffect(() => sampleChange(id, playing), [id, playing])
  useEffect(() => {
    sample(player)
    if (!player) return
    const update = () => sample(player)
    const subscriptions = [
      player.addListener('timeUpdate', update),
      player.addListener('playingChange', update),
      player.addListener('statusChange', update),
      player.addListener('playToEnd', () => sample(player, { ended: true })),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [player])

  const lastViewedId = useRef<string>(null)
  const viewedId = playing && player !== null && id && workId ? id : null
  useEffect(() => {
    if (!viewedId || !workId || lastViewedId.current === viewedId) return
    lastViewedId.current = viewedId
    // Trailers are reported as shorts, too, because this event has no type for them.
    void mmp.track('content_viewed', { workId, contentId: viewedId, contentType: 'short' })
  }, [viewedId, workId])
}
