/** The system's code for an orientation lock. Use it only to restore that lock. */
export type OrientationLock = number

export interface Orientation {
  readLock(): Promise<OrientationLock>
  restoreLock(lock: OrientationLock): Promise<void>
  lockToLandscape(): Promise<void>
  /** Lets the screen turn with the phone, unless the viewer has turned off auto-rotation. */
  unlock(): Promise<void>
}
