import { useEffect } from 'react'
import type { RecordViewInput } from '@/contract/viewing'
import type { VideoPlayer } from '@/platform/video'
import { VIEW_AFTER_SECONDS } from '@/rules/watch/createViewCounter'
import { recordView } from './recordView'

type WatchedPlayer = Pick<VideoPlayer, 'playing' | 'currentTime'>

function isWatched(player: WatchedPlayer): boolean {
  try {
    return player.playing && player.currentTime >= VIEW_AFTER_SECONDS
  } catch {
    return false // reading a released player throws
  }
}

/**
 * Counts one view of the video as soon as the player plays at second 3 or later, wherever playback started.
 */
export function useViewAfterPlay(
  player: WatchedPlayer | null,
  targetKind: RecordViewInput['targetKind'],
  targetId: string | null,
  viewerId: string | null,
): void {
  useEffect(() => {
    if (!player || !targetId) return
    const timer = setInterval(() => {
      if (!isWatched(player)) return
      clearInterval(timer)
      recordView(targetKind, targetId, viewerId)
    }, 1000)
    return () => clearInterval(timer)
  }, [player, targetKind, targetId, viewerId])
}
