import { useEffect, useEffectEvent } from 'react'

const AUTOPLAY_MS = 6000

/** Calls `onTurn` once after `AUTOPLAY_MS` and renders nothing. A new `key` restarts the timer. */
export function AutoplayTimer({ onTurn }: { onTurn: () => void }) {
  const turn = useEffectEvent(() => onTurn())
  useEffect(() => {
    const timer = setTimeout(() => turn(), AUTOPLAY_MS)
    return () => clearTimeout(timer)
  }, [])
  return null
}
