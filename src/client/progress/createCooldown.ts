/** Tells whether something happened less than `ms` ago. A clock that was set back counts as enough time. */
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
