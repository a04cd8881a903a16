import { useEffect, useState } from 'react'
import { orientation } from '@/platform/orientation'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { screenCurtain } from '@/frame/screenCurtain'
import { holdFullscreenOrientation } from './holdFullscreenOrientation'

/** All holds and releases run in order, also those of another page. */
const turn = createTaskQueue()

/** Whether a video fills the screen, which is turned for its picture meanwhile. */
export function usePlayerFullscreen(landscape: boolean) {
  const [fullscreen, change] = useState(false)
  useEffect(() => {
    if (!fullscreen) return
    return holdFullscreenOrientation(
      orientation,
      turn,
      landscape ? orientation.lockToLandscape : orientation.unlock,
    )
  }, [fullscreen, landscape])
  return {
    fullscreen,
    change,
    /** To be called once the video is on the screen. */
    shown: () => screenCurtain(false),
  }
}
