import type { Orientation, OrientationLock } from '@/platform/orientation'
import type { createTaskQueue } from '@/rules/createTaskQueue'

/**
 * Turns the screen for a fullscreen video; the answer restores the lock that held before. All steps of one owner
 * run in order, so that quick changes of mind end where they began.
 */
export function holdFullscreenOrientation(
  orientation: Orientation,
  turn: ReturnType<typeof createTaskQueue>,
  enter: () => Promise<void> = orientation.unlock,
): () => void {
  let active = true
  let before: { lock: OrientationLock } | null = null

  function next(step: () => Promise<void>) {
    turn(step).catch(() => {
      // The video then shows in the orientation that the screen has.
    })
  }

  next(async () => {
    if (!active) return
    before = { lock: await orientation.readLock() }
    if (active) await enter()
  })

  return () => {
    if (!active) return
    active = false
    next(async () => {
      if (before) await orientation.restoreLock(before.lock)
    })
  }
}
