import { useEffect, useState } from 'react'
import type { VideoPlayer } from '@/platform/video'

/** Every clip stands still for a moment before it plays. */
const PATIENCE_MS = 500

/** Tells of a player that should play and may not: a browser waits for a first touch, a phone for the end of a call. */
export function useHeldBack(player: VideoPlayer | null): boolean {
  const [held, setHeld] = useState<VideoPlayer | null>(null)
  useEffect(() => {
    if (!player) return
    let timer: ReturnType<typeof setTimeout>
    const look = () => setHeld(player.playing || player.status !== 'readyToPlay' ? null : player)
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(look, player.playing ? 0 : PATIENCE_MS)
    }
    wait()
    const listeners = [player.addListener('playingChange', wait), player.addListener('statusChange', wait)]
    return () => {
      clearTimeout(timer)
      listeners.forEach(listener => listener.remove())
    }
  }, [player])
  return player !== null && held === player
}
