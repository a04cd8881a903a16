import type { KeepAwake } from './types'

export type { KeepAwake } from './types'

const locks = new Map<string, Promise<WakeLockSentinel>>()

/** `activate` fails in browsers without wake locks. The browser releases all locks when the page is hidden. */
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
