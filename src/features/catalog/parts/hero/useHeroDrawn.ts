import { useEffect, useEffectEvent, useState } from 'react'
import { useVorda } from '@/client/useVorda'

/** The page below the hero waits this long for a picture. */
const PATIENCE_MS = 4000

/** Pictures that a hero has shown since the app started; they come from the cache. */
const seen = new Set<string>()

/** Whether the hero has its first picture, for which all others wait; `arrived` is told of each that loads. */
export function useHeroDrawn(picture: string | null, onDrawn?: () => void) {
  const { ready } = useVorda()
  const [drawn, setDrawn] = useState(false)
  const [late, setLate] = useState<string | null>(null)
  if (!drawn && (!picture || picture === late || seen.has(picture))) setDrawn(true)

  useEffect(() => {
    if (drawn || !ready) return
    const timer = setTimeout(() => setLate(picture), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [drawn, ready, picture])

  const tell = useEffectEvent(() => onDrawn?.())
  useEffect(() => {
    if (drawn) tell()
  }, [drawn])

  function arrived(address: string) {
    seen.add(address)
    if (address === picture) setDrawn(true)
  }
  return { drawn, arrived }
}
