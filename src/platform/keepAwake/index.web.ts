import type { KeepAwake } from './types'

export type { KeepAwake } from './types'

const locks = new Map<string, Promise<WakeLockSentinel>>()

/** Fails where the browser has no wake lock; a hidden page loses its locks. */
export const keepAwake: KeepAwake = {
  async activate(tag) {
    const lock = navigator.wakeLock.request('screen')
    locks.set(tag, lock)
    await lock
  },
  async deactivate(tag) {
    const lock = locks.get(tag)
    locks.delete(tag)
    await (await lock)?.release()
  },
}
