import { useEffect, useState } from 'react'
import { orientation } from '@/platform/orientation'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { screenCurtain } from '@/frame/screenCurtain'
import { holdFullscreenOrientation } from './holdFullscreenOrientation'

/** Shared by all pages, so that changes of the orientation run one after the other. */
const orientationQueue = createTaskQueue()

/**
 * The fullscreen state of a player. In fullscreen, a landscape video turns the screen to landscape. With a
 * portrait video, the screen may rotate freely.
 */
export function usePlayerFullscreen(landscape: boolean) {
  const [fullscreen, setFullscreen] = useState(false)
  useEffect(() => {
    if (!fullscreen) return
    return holdFullscreenOrientation(
      orientation,
      orientationQueue,
      landscape ? orientation.lockToLandscape : orientation.unlock,
    )
  }, [fullscreen, landscape])
  return {
    fullscreen,
    change: setFullscreen,
    /** Call this once the video is visible in fullscreen. Removes the app's black cover, if there is one. */
    shown: () => screenCurtain(false),
  }
}
