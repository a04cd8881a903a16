import { useEffect, useEffectEvent, useState } from 'react'

const SECONDS = 3
const SECOND_MS = 1000

/** Returns the seconds left. The countdown starts again whenever `running` becomes true. */
export function useCountdown(running: boolean, onEnd: () => void): number {
  const [secondsLeft, setSecondsLeft] = useState(SECONDS)
  const end = useEffectEvent(onEnd)
  useEffect(() => {
    if (!running) return
    const interval = setInterval(() => setSecondsLeft(seconds => Math.max(0, seconds - 1)), SECOND_MS)
    const timeout = setTimeout(() => end(), SECONDS * SECOND_MS)
    return () => {
      clearInterval(interval)
      clearTimeout(timeout)
      setSecondsLeft(SECONDS)
    }
  }, [running])
  return secondsLeft
}
