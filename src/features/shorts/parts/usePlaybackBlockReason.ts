import { useEffect, useState } from 'react'
import { subscribePlayState } from '@/features/watch/subscribePlayState'
import type { VideoPlayer } from '@/platform/video'

type BlockReason = 'autoplay' | 'interrupted'

/**
 * Returns why a player that should play can't: `autoplay` when a browser waits for a tap, `interrupted` when,
 * for example, a phone call stopped it.
 */
export function usePlaybackBlockReason(player: VideoPlayer | null): BlockReason | null {
  const [latestBlock, setLatestBlock] = useState<{ player: VideoPlayer; reason: BlockReason | null } | null>(
    null,
  )
  useEffect(() => {
    if (!player) return
    return subscribePlayState(
      player,
      state => {
        const hasStarted = player.currentTime > 0
        const reason = hasStarted ? 'interrupted' : 'autoplay'
        setLatestBlock({ player, reason: state === 'paused' ? reason : null })
      },
      // The state to start from. Only changes are reported, so a player that is paused from the start would
      // otherwise be missed.
      'loading',
    )
  }, [player])
  return latestBlock?.player === player ? latestBlock.reason : null
}
