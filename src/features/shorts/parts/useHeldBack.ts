import { useEffect, useState } from 'react'
import type { VideoPlayer } from '@/platform/video'

/** Every clip stands still for a moment before it plays. */
const PATIENCE_MS = 500

type Held = 'before the start' | 'later'

/** Tells of a player that should play and may not: a browser waits for a first touch, a phone for the end of a call. */
export function useHeldBack(player: VideoPlayer | null): Held | null {
  const [seen, setSeen] = useState<{ player: VideoPlayer; held: Held | null } | null>(null)
  useEffect(() => {
    if (!player) return
    let timer: ReturnType<typeof setTimeout>
    function look(at: VideoPlayer) {
      const waits = !at.playing && at.status === 'readyToPlay'
      setSeen({ player: at, held: waits ? (at.currentTime > 0 ? 'later' : 'before the start') : null })
    }
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(() => look(player), player.playing ? 0 : PATIENCE_MS)
    }
    wait()
    const listeners = [player.addListener('playingChange', wait), player.addListener('statusChange', wait)]
    return () => {
      clearTimeout(timer)
      listeners.forEach(listener => listener.remove())
    }
  }, [player])
  return seen?.player === player ? seen.held : null
}
