import type { Orientation, OrientationLock } from '@/platform/orientation'
import type { createTaskQueue } from '@/rules/createTaskQueue'

/**
 * Rotates the screen for a fullscreen video. Returns a function that restores the previous orientation lock.
 * The queue `queue` runs all steps in order, so the previous lock returns even after quick changes.
 */
export function holdFullscreenOrientation(
  orientation: Orientation,
  queue: ReturnType<typeof createTaskQueue>,
  enter: () => Promise<void> = orientation.unlock,
): () => void {
  let active = true
  let before: { lock: OrientationLock } | null = null

  function next(step: () => Promise<void>) {
    queue(step).catch(() => {
      // The video then plays in the current orientation.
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
