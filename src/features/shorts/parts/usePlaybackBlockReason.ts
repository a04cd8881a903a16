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
        const reason = player.currentTime > 0 ? 'interrupted' : 'autoplay'
        setLatestBlock({ player, reason: state === 'paused' ? reason : null })
      },
      'loading',
    )
  }, [player])
  return latestBlock?.player === player ? latestBlock.reason : null
}
