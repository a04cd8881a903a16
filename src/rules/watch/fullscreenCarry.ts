const LIFETIME_MS = 15_000

let carriedAt = -Infinity

/** Lets the next player open in fullscreen, when it opens soon. */
export function carryFullscreen(on: boolean, now = Date.now()): void {
  carriedAt = on ? now : -Infinity
}

/** Whether a player that opens now starts in fullscreen. Asking changes nothing. */
export const fullscreenCarried = (now = Date.now()): boolean => now - carriedAt < LIFETIME_MS

/** The first player that asks uses it up. */
export function takeFullscreenCarry(now = Date.now()): boolean {
  const fresh = fullscreenCarried(now)
  carriedAt = -Infinity
  return fresh
}
