import type { Orientation } from './types'

export type { Orientation, OrientationLock } from './types'

/** Does nothing in browsers: the page turns with its device. */
export const orientation: Orientation = {
  readLock: async () => 0,
  restoreLock: async () => {},
  lockToLandscape: async () => {},
  unlock: async () => {},
}
