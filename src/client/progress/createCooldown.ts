/**
 * After `start`, `isOn` returns true for `ms` milliseconds. It returns false if the clock has been set back
 * since.
 */
export function createCooldown(ms: number, now: () => number) {
  let startedAt = -Infinity
  return {
    start() {
      startedAt = now()
    },
    isOn() {
      const passed = now() - startedAt
      return passed >= 0 && passed < ms
    },
  }
}
