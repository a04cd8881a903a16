import { useEffect, useEffectEvent, useState } from 'react'

const SECONDS = 3
const SECOND_MS = 1000

/** Returns the seconds left. The countdown starts again whenever `running` becomes true. */
export function useCountdown(running: boolean, onEnd: () => void): number {
  const [left, setLeft] = useState(SECONDS)
  const end = useEffectEvent(onEnd)
  useEffect(() => {
    if (!running) return
    const second = setInterval(() => setLeft(now => Math.max(0, now - 1)), SECOND_MS)
    const last = setTimeout(() => end(), SECONDS * SECOND_MS)
    return () => {
      clearInterval(second)
      clearTimeout(last)
      setLeft(SECONDS)
    }
  }, [running])
  return left
}
