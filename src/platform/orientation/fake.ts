import type { Orientation, OrientationLock } from './types'

export const LANDSCAPE: OrientationLock = 6
export const UNLOCKED: OrientationLock = -1

export function createOrientation(lock: OrientationLock) {
  const setLock = async (next: OrientationLock) => void (lock = next)
  return {
    get lock() {
      return lock
    },
    readLock: async () => lock,
    restoreLock: setLock,
    lockToLandscape: () => setLock(LANDSCAPE),
    unlock: () => setLock(UNLOCKED),
  } satisfies Orientation & { lock: OrientationLock }
}

export const orientation = createOrientation(UNLOCKED)
