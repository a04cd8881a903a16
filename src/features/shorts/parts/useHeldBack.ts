import { useEffect, useState } from 'react'
import { followPlayState } from '@/features/watch/followPlayState'
import type { VideoPlayer } from '@/platform/video'

type Held = 'before the start' | 'later'

/** Tells of a player that should play and may not: a browser waits for a first touch, a phone for the end of a call. */
export function useHeldBack(player: VideoPlayer | null): Held | null {
  const [seen, setSeen] = useState<{ player: VideoPlayer; held: Held | null } | null>(null)
  useEffect(() => {
    if (!player) return
    return followPlayState(
      player,
      state => {
        const held = player.currentTime > 0 ? 'later' : 'before the start'
        setSeen({ player, held: state === 'stands' ? held : null })
      },
      'comes',
    )
  }, [player])
  return seen?.player === player ? seen.held : null
}
