import { useEffect, useEffectEvent, useState } from 'react'
import { useVorda } from '@/client/useVorda'

/** Other pictures wait at most this long for the hero's first one. */
const PICTURE_TIMEOUT_MS = 4000

/** Pictures that the hero has shown since the app started. They are cached, so nothing waits for them. */
const loadedPictures = new Set<string>()

/**
 * Returns `isFirstDrawn`, which becomes true when the hero's first picture has loaded or takes too long.
 * The hero's other pictures load only then. Call `onPictureLoad` for each loaded picture.
 */
export function useFirstPictureLoaded(picture: string | null, onDrawn?: () => void) {
  const { ready } = useVorda()
  const [isFirstDrawn, setIsFirstDrawn] = useState(false)
  const [latePicture, setLatePicture] = useState<string | null>(null)
  // Nothing to wait for: there is no picture, its time limit has passed, or it has loaded before.
  if (!isFirstDrawn && (!picture || picture === latePicture || loadedPictures.has(picture)))
    setIsFirstDrawn(true)

  useEffect(() => {
    // Pictures load only once the app is `ready`, so the limit starts then. A new picture restarts it.
    if (isFirstDrawn || !ready) return
    const timer = setTimeout(() => setLatePicture(picture), PICTURE_TIMEOUT_MS)
    return () => clearTimeout(timer)
  }, [isFirstDrawn, ready, picture])

  const reportDrawn = useEffectEvent(() => onDrawn?.())
  useEffect(() => {
    if (isFirstDrawn) reportDrawn()
  }, [isFirstDrawn])

  function onPictureLoad(uri: string) {
    loadedPictures.add(uri)
    if (uri === picture) setIsFirstDrawn(true)
  }
  return { isFirstDrawn, onPictureLoad }
}
