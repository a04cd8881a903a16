import type { Orientation, OrientationLock } from '@/platform/orientation'
import type { createTaskQueue } from '@/rules/createTaskQueue'

/**
 * Calls `enter` to change the screen's orientation lock for a fullscreen video. Returns a function that
 * restores the previous lock. Pass the same `queue` to all calls, so that quick changes run one after the
 * other.
 */
export function holdFullscreenOrientation(
  orientation: Orientation,
  queue: ReturnType<typeof createTaskQueue>,
  enter: () => Promise<void> = orientation.unlock,
): () => void {
  let active = true
  let previous: { lock: OrientationLock } | null = null

  function enqueue(step: () => Promise<void>) {
    queue(step).catch(() => {
      // If the orientation can't be changed, the video plays in the current one.
    })
  }

  enqueue(async () => {
    if (!active) return
    previous = { lock: await orientation.readLock() }
    if (active) await enter()
  })

  return () => {
    if (!active) return
    active = false
    enqueue(async () => {
      if (previous) await orientation.restoreLock(previous.lock)
    })
  }
}
