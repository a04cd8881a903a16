import { useEffect, useState } from 'react'
import type { VideoPlayer, VideoTrack } from '@/platform/video'

/** The episodes of a work mostly share a shape, so the next one opens in it and the screen need not turn twice. */
const known = new Map<string, number>()

/** Most works are made for phones. */
const TALL = 9 / 16

/** The likely shape of a work's videos, for the place that waits for them. */
export const likelyAspect = (workSlug: string | null) => known.get(workSlug ?? '') ?? TALL

/** Width over height, or null for a picture without a size. */
function aspectOf(track: VideoTrack | null): number | null {
  const aspect = track ? track.size.width / track.size.height : 0
  return Number.isFinite(aspect) && aspect > 0 ? aspect : null
}

/**
 * The shape of the player's video; null until it is known. It stays through a reload: the same video comes back,
 * and the page must not jump meanwhile.
 */
export function useVideoAspect(player: VideoPlayer, workSlug: string): number | null {
  const [aspect, setAspect] = useState(() => aspectOf(player.videoTrack) ?? known.get(workSlug) ?? null)
  useEffect(() => {
    const subscription = player.addListener('videoTrackChange', ({ videoTrack }) => {
      const seen = aspectOf(videoTrack)
      if (seen === null) return
      known.set(workSlug, seen)
      setAspect(seen)
    })
    return () => subscription.remove()
  }, [player, workSlug])
  return aspect
}
