import * as Screen from 'expo-screen-orientation'
import type { Orientation } from './types'

export type { Orientation, OrientationLock } from './types'

const { LANDSCAPE } = Screen.OrientationLock

export const orientation: Orientation = {
  async readLock() {
    const { screenOrientationConstantAndroid: lock } = await Screen.getPlatformOrientationLockAsync()
    if (lock === undefined) throw new Error('The system does not tell its orientation lock.')
    return lock
  },
  restoreLock: lock => Screen.lockPlatformAsync({ screenOrientationConstantAndroid: lock }),
  lockToLandscape: () => Screen.lockAsync(LANDSCAPE),
  unlock: () => Screen.unlockAsync(),
}
