import { useEffect, useState } from 'react'
import { subscribePlayState } from '@/features/watch/subscribePlayState'
import type { VideoPlayer } from '@/platform/video'

type Blocked = 'autoplay' | 'interrupted'

/**
 * Returns why a player that should play can't: `autoplay` when a browser waits for a tap, `interrupted` when,
 * for example, a phone call stopped it.
 */
export function usePlaybackBlockReason(player: VideoPlayer | null): Blocked | null {
  const [seen, setSeen] = useState<{ player: VideoPlayer; blocked: Blocked | null } | null>(null)
  useEffect(() => {
    if (!player) return
    return subscribePlayState(
      player,
      state => {
        const blocked = player.currentTime > 0 ? 'interrupted' : 'autoplay'
        setSeen({ player, blocked: state === 'paused' ? blocked : null })
      },
      'loading',
    )
  }, [player])
  return seen?.player === player ? seen.blocked : null
}
