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
      const elapsedMs = now() - startedAt
      return elapsedMs >= 0 && elapsedMs < ms
    },
  }
}
