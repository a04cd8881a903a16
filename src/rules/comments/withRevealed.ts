/** The service accepts at most this many ids per request. */
const MOST_REVEALS = 50

/**
 * Adds a spoiler that the viewer has revealed, the newest last. Above the limit, the oldest ones are dropped.
 */
export const withRevealed = (ids: readonly string[], id: string): string[] =>
  [...ids.filter(one => one !== id), id].slice(-MOST_REVEALS)
