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
    const made = mmpPlayback({
      workId,
      contentId: id,
      contentType: kind === 'TRAILER' ? 'trailer' : 'short',
      ...(episodeId && { episodeId }),
    })
    observer.current = made
    return () => {
      made.reset()
      observer.current = null
    }
  }, [id, workId, kind, episodeId])

  const sample = useEffectEvent((shown: VideoPlayer | null, ended: boolean) => {
    if (!mmp.canTrack('playback_started')) return observer.current?.reset()
    const visible = shown !== null && playing
    observer.current?.update({
      positionSeconds: shown?.currentTime ?? 0,
      durationSeconds: shown && shown.duration > 0 ? shown.duration : (item?.durationSeconds ?? 0),
      playing: visible && shown.playing,
      playbackRate: shown?.playbackRate ?? 1,
      visible,
      focused: visible,
      buffering: shown?.status !== 'readyToPlay',
      ended,
      seeking: false,
    })
  })
  const changed = useEffectEvent((_of: string | undefined, _playing: boolean) => sample(player, false))
  useEffect(() => changed(id, playing), [id, playing])
  useEffect(() => {
    sample(player, false)
    if (!player) return
    const look = () => sample(player, false)
    const listeners = [
      player.addListener('timeUpdate', look),
      player.addListener('playingChange', look),
      player.addListener('statusChange', look),
      player.addListener('playToEnd', () => sample(player, true)),
    ]
    return () => listeners.forEach(listener => listener.remove())
  }, [player])

  const viewed = useRef<string>(null)
  const seen = playing && player !== null && id && workId ? id : null
  useEffect(() => {
    if (!seen || !workId || viewed.current === seen) return
    viewed.current = seen
    void mmp.track('content_viewed', { workId, contentId: seen, contentType: 'short' })
  }, [seen, workId])
}
