import { useEffect, useEffectEvent, useState } from 'react'
import { useVorda } from '@/client/useVorda'

/** Other pictures wait at most this long for the hero's first one. */
const PICTURE_TIMEOUT_MS = 4000

/** Pictures that the hero has shown since the app started. They are cached, so nothing waits for them. */
const seen = new Set<string>()

/**
 * Returns `drawn`, which becomes true when the hero's first picture has loaded or takes too long. Other
 * pictures load only then. Call `onPictureLoad` for each loaded picture.
 */
export function useFirstPictureLoaded(picture: string | null, onDrawn?: () => void) {
  const { ready } = useVorda()
  const [drawn, setDrawn] = useState(false)
  const [late, setLate] = useState<string | null>(null)
  if (!drawn && (!picture || picture === late || seen.has(picture))) setDrawn(true)

  useEffect(() => {
    if (drawn || !ready) return
    const timer = setTimeout(() => setLate(picture), PICTURE_TIMEOUT_MS)
    return () => clearTimeout(timer)
  }, [drawn, ready, picture])

  const tell = useEffectEvent(() => onDrawn?.())
  useEffect(() => {
    if (drawn) tell()
  }, [drawn])

  function onPictureLoad(address: string) {
    seen.add(address)
    if (address === picture) setDrawn(true)
  }
  return { drawn, onPictureLoad }
}
