/** For this long after `markReplacingUp`, replacing a page is animated like going back. */
const WINDOW_MS = 1000

let replacedAt = -Infinity

/** Call this before replacing the page, because the router reads the animation immediately. */
export function markReplacingUp(now = Date.now()): void {
  replacedAt = now
}

export const replacingUp = (now = Date.now()): boolean => now - replacedAt < WINDOW_MS
