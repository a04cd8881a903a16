/** `animateNextReplaceAsBack` affects only pages that are replaced within this time. */
const WINDOW_MS = 1000

let replacedAt = -Infinity

/** Animates the next replaced page like going back. Call this before the page is replaced. */
export function animateNextReplaceAsBack(now = Date.now()): void {
  replacedAt = now
}

export const replacingUp = (now = Date.now()): boolean => now - replacedAt < WINDOW_MS
