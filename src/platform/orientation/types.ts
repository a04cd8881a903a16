/** What the system names the present lock; only good for restoring it. */
export type OrientationLock = number

export interface Orientation {
  readLock(): Promise<OrientationLock>
  restoreLock(lock: OrientationLock): Promise<void>
  lockToLandscape(): Promise<void>
  /** Lets the screen turn with the phone, as far as the person allows. */
  unlock(): Promise<void>
}
