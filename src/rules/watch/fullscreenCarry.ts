const LIFETIME_MS = 15_000

let carriedAt = -Infinity

/** Makes the next player open in fullscreen, if it opens within `LIFETIME_MS`. */
export function carryFullscreen(on: boolean, now = Date.now()): void {
  carriedAt = on ? now : -Infinity
}

/** True when a player that opens now starts in fullscreen. */
export const opensInFullscreen = (now = Date.now()): boolean => now - carriedAt < LIFETIME_MS

/** Like `opensInFullscreen`, but returns true only once, so that only one player opens in fullscreen. */
export function takeFullscreenCarry(now = Date.now()): boolean {
  const isCarried = opensInFullscreen(now)
  carriedAt = -Infinity
  return isCarried
}
