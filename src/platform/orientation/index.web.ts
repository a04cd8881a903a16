import type { Orientation } from './types'

export type { Orientation, OrientationLock } from './types'

/** A page turns with the device it is on. */
export const orientation: Orientation = {
  readLock: async () => 0,
  restoreLock: async () => {},
  lockToLandscape: async () => {},
  unlock: async () => {},
}
