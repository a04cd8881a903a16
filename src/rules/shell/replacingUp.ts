/** A move up that replaces the page looks like a step back for this long. */
const WINDOW_MS = 1000

let replacedAt = -Infinity

/** To be called before the page is replaced, since the router asks for the animation at once. */
export function markReplacingUp(now = Date.now()): void {
  replacedAt = now
}

export const replacingUp = (now = Date.now()): boolean => now - replacedAt < WINDOW_MS
