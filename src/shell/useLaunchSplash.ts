import { useEffect } from 'react'
import { splash } from '@/platform/splash'

export const SPLASH_MAX_MS = 1500

/** This file is first read when the root is drawn, which is before any screen could show. */
splash.keep()

/** Shows the launch picture until the app is ready to be seen, but never for long. */
export function useLaunchSplash(ready: boolean) {
  useEffect(() => {
    if (ready) return splash.hide()
    const timer = setTimeout(() => splash.hide(), SPLASH_MAX_MS)
    return () => clearTimeout(timer)
  }, [ready])
}
