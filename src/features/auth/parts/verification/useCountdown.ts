import { useEffect, useEffectEvent, useState } from 'react'

const SECONDS = 3
const SECOND_MS = 1000

/** Counts down while it runs, from the beginning each time, and gives the whole seconds that are left. */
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
