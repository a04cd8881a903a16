import { useEffect } from 'react'
import { splash } from '@/platform/splash'

export const SPLASH_MAX_MS = 1500

// Called while this file loads, so that the splash screen doesn't hide before the first page renders.
splash.keep()

/** Shows the splash screen until the app is ready, but at most for `SPLASH_MAX_MS`. */
export function useLaunchSplash(ready: boolean) {
  useEffect(() => {
    if (ready) return splash.hide()
    const timer = setTimeout(() => splash.hide(), SPLASH_MAX_MS)
    return () => clearTimeout(timer)
  }, [ready])
}
