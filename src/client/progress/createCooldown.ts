/** `isOn` is true for `ms` milliseconds after `start`, but not when the clock was set back. */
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
